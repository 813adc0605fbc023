// The records both variants of a module speak in; import them from the module that uses them.

import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface KeyValueStore {
  /** Undefined for a missing key, as are the other two. */
  getString(key: string): string | undefined;
  getBoolean(key: string): boolean | undefined;
  getNumber(key: string): number | undefined;
  set(key: string, value: string | number | boolean): void;
  remove(key: string): void;
  /** Empties this store only. */
  clearAll(): void;
}

export type AppPhase = 'active' | 'inactive' | 'background';

/** null = the system doesn't know yet; only an exact false is offline. */
export type Connection = { isConnected: boolean | null };

export type Haptic =
  | 'selection'
  | 'light'
  | 'medium'
  | 'heavy'
  | 'soft'
  | 'success'
  | 'segment_frequent_tick'
  | 'context_click'
  | 'clock_tick'
  | 'gesture_start';

export type ColorScheme = 'light' | 'dark';

export interface Sound {
  /** Always from the start, also while it still plays. */
  play(): void;
}

export type LocalFile = { uri: string; name: string; type: string };

export type Permission = 'camera' | 'microphone' | 'notifications' | 'location';

export type Grant = {
  granted: boolean;
  canAskAgain: boolean;
  status: 'granted' | 'denied' | 'undetermined';
  /** Location only: false when the member allows just the rough area. */
  precise?: boolean;
};

export type BiometricKind = 'fingerprint' | 'face' | 'iris';
export type BiometricHardware = { hasHardware: boolean; enrolled: boolean; kinds: BiometricKind[] };
export type BiometricPrompt = { title: string; subtitle?: string; cancel: string };
export type BiometricResult = { success: true } | { success: false; error: string };

/** accuracy in metres, at in milliseconds since 1970. */
export type Fix = { lat: number; lng: number; accuracy: number | null; at: number };

/** Rotation in radians: beta about the axis across the screen, gamma about the one along it. */
export type Tilt = { beta: number; gamma: number };
/** In g, gravity included. */
export type Acceleration = { x: number; y: number; z: number };

export type PickedPhoto = { uri: string; width: number; height: number };

/** Capture stays blocked while any key holds a block. */
export type ScreenCapture = {
  block: (key: string) => Promise<void>;
  allow: (key: string) => Promise<void>;
  onScreenshot: (fn: () => void) => () => void;
};

export interface RecorderReading {
  /** Recorded so far. */
  ms: number;
  /** In dB, 0 at the most. */
  level: number | null;
  /** The member has left, or the system took the microphone away; `stop` still gives what was recorded. */
  cut: boolean;
}

export interface Recording {
  /** Closes the microphone; null when nothing usable was recorded. Never fails, and answers every caller alike. */
  stop(): Promise<{ file: LocalFile; ms: number } | null>;
}

/** Position and duration in seconds, the duration 0 while it is unknown. */
export type Playback = { playing: boolean; position: number; duration: number; failed: boolean };

/** Loads its sound at the first play. At the end, and when it fails, it stands at 0 and can be played again. */
export interface Player {
  play(): void;
  pause(): void;
  /** Nothing is reported afterwards. */
  release(): void;
}

/** Angles in degrees, 0 when facing the camera; eyes from 0 (shut) to 1 (open); the box in units of the frame. */
export interface Face {
  yaw: number;
  pitch: number;
  roll: number;
  leftEye: number | null;
  rightEye: number | null;
  x: number;
  y: number;
  w: number;
  h: number;
}

/** One reading of the face detector; `t` in milliseconds from any start. */
export type LivenessSample = { t: number; frameW: number; frameH: number; faces: Face[] };

export interface SelfieCameraHandle {
  /** The address of a new JPEG, or null when none can be taken. */
  capture: () => Promise<string | null>;
}

export interface SelfieCameraProps {
  ref?: Ref<SelfieCameraHandle>;
  active: boolean;
  onSample: (sample: LivenessSample) => void;
  /** No front camera, no face detector, or a camera that doesn't start. */
  onUnavailable: () => void;
  style?: StyleProp<ViewStyle>;
}

export interface PeerConfig {
  iceTransportPolicy: 'relay' | 'all';
  iceServers: { urls: string | string[]; username?: string; credential?: string }[];
}

export interface MediaWish {
  audio: true;
  video?: { facingMode: 'user'; width: number; height: number; frameRate: number };
}

export interface VideoLook {
  /** The member's own picture: mirrored, and drawn over another. */
  own?: boolean;
}

/** What the phone's notification says while a call runs. No names: Android keeps both texts long after the call. */
export interface CallNotice {
  title: string;
  text: string;
}

/** `id` is the system's own for the notification. */
export type Push = { id: string; title: string; body: string; data: unknown };
/** Its id is its own also where one push has taken another's place, and id, in the shade. */
export type PushTap = { id: string; push: Push };
export type PushChannel = { id: string; name: string; urgent: boolean; silent: boolean };
export type Presentation = { show: boolean; sound: boolean };

export type PushService = {
  /** Absent in a build that was made without push. */
  projectId: string | undefined;
  token: (projectId: string) => Promise<string>;
  onTokenChange: (fn: () => void) => () => void;
  setChannel: (channel: PushChannel) => Promise<unknown>;
  /** Asked for each push that finds the app in front; the others the system shows by itself. */
  decideBy: (decide: (push: Push) => Presentation) => void;
  onTap: (fn: (tap: PushTap) => void) => () => void;
  /** Also the one that started the app; it stays until it is forgotten. */
  lastTap: () => PushTap | null;
  forgetTap: () => void;
  /** What stands in the shade. */
  shown: () => Promise<Push[]>;
  dismiss: (id: string) => Promise<void>;
  dismissAll: () => Promise<void>;
};

export interface BundledPictureProps {
  /** What importing the file gives. */
  source: number;
  size: number;
  onError?: () => void;
}

export interface WebPageHandle {
  /** Hands plain data to that global function of the page; lost while the page has none. */
  call(name: string, message: object): void;
}

export interface WebPageProps {
  ref: Ref<WebPageHandle>;
  testID: string;
  /** For the browser's screen reader. */
  title: string;
  html: string;
  /** The address the page believes it has; in the browser it has none. */
  baseUrl: string;
  background: string;
  onMessage: (text: string) => void;
  /** The system has ended the page's process; this view is of no more use. */
  onLost: () => void;
}

import { useEffect, useImperativeHandle, useState } from 'react';
import { NitroModules } from 'react-native-nitro-modules';
import {
  Camera,
  CommonResolutions,
  usePhotoOutput,
  VisionCamera,
  type CameraDevice,
  type CameraPhotoOutput,
} from 'react-native-vision-camera';
import { createFaceDetectorOutput, type Face } from 'react-native-vision-camera-face-detector';

import type { LivenessSample, SelfieCameraHandle, SelfieCameraProps } from '../types';

export type { LivenessSample, SelfieCameraHandle };

/** The mounted view's receiver: its detector is made once and outlives each onSample. */
let receiver: SelfieCameraProps['onSample'] | null = null;

/** The front camera with its face detector. Show it only once the camera is permitted. */
export function SelfieCamera({ ref, active, onSample, onUnavailable, style }: SelfieCameraProps) {
  const front = useFrontCamera();
  const [detector] = useState(makeDetector);
  const photo = usePhotoOutput({
    targetResolution: CommonResolutions.HD_4_3,
    containerFormat: 'jpeg',
    quality: 0.85,
  });

  useEffect(() => {
    receiver = onSample;
    return () => {
      if (receiver === onSample) receiver = null;
    };
  }, [onSample]);

  const unavailable = front === null || !detector;
  useEffect(() => {
    if (unavailable) onUnavailable();
  }, [unavailable, onUnavailable]);

  useImperativeHandle(ref, () => ({ capture: () => takePhoto(photo).catch(() => null) }));

  if (!front || !detector) return null;
  return (
    <Camera
      style={style}
      device={front}
      isActive={active}
      outputs={[photo, detector]}
      onError={onUnavailable}
      // The faster surface can be neither clipped to a circle nor faded.
      implementationMode="compatible"
    />
  );
}

/** Undefined until the phone has listed its cameras, null when none looks at the member. */
function useFrontCamera() {
  const [front, setFront] = useState<CameraDevice | null>();
  useEffect(() => {
    void VisionCamera.createDeviceFactory()
      .then((cameras) => cameras.getDefaultCamera('front') ?? null)
      .catch(() => null)
      .then(setFront);
  }, []);
  return front;
}

async function takePhoto(output: CameraPhotoOutput): Promise<string> {
  const { filePath } = await output.capturePhotoToFile({}, {});
  return filePath.startsWith('file://') ? filePath : `file://${filePath}`;
}

function makeDetector() {
  // Without its native half the package throws while it loads, which Metro makes fatal: ask first.
  if (!NitroModules.hasHybridObject('FaceDetectorFactory')) return null;
  try {
    return createFaceDetectorOutput({
      performanceMode: 'fast',
      runClassifications: true,
      cameraFacing: 'front',
      outputResolution: 'preview',
      onFacesDetected: (faces) => receiver?.(sampleOf(faces)),
      onError: () => {},
    });
  } catch {
    return null;
  }
}

function sampleOf(faces: Face[]): LivenessSample {
  return {
    t: Date.now(),
    frameW: faces[0]?.frameWidth || 1,
    frameH: faces[0]?.frameHeight || 1,
    faces: faces.map((face) => {
      const { x, y, width, height } = face.bounds;
      return {
        yaw: face.yawAngle,
        pitch: face.pitchAngle,
        roll: face.rollAngle,
        leftEye: face.leftEyeOpenProbability ?? null,
        rightEye: face.rightEyeOpenProbability ?? null,
        x,
        y,
        w: width,
        h: height,
      };
    }),
  };
}

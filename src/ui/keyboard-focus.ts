import { keyboardHeight } from '@/platform/view/keyboard';

interface Input {
  focus(): void;
  blur(): void;
  isFocused(): boolean;
}

function focusStep(now: { focused: boolean; keyboardVisible: boolean }): 'focus' | 'refocus' | 'none' {
  if (!now.focused) return 'focus';
  return now.keyboardVisible ? 'none' : 'refocus';
}

/**
 * Focuses the input, also when it is focused already but its keyboard was put away.
 * `onRefocus` announces the blur that this takes.
 */
export function focusWithKeyboard(input: Input | null, onRefocus?: () => void): void {
  if (!input) return;
  const step = focusStep({ focused: input.isFocused(), keyboardVisible: keyboardHeight() > 0 });
  if (step === 'focus') input.focus();
  if (step === 'refocus') {
    onRefocus?.();
    input.blur();
    requestAnimationFrame(() => input.focus());
  }
}

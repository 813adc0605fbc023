import type { TextInputProps } from 'react-native';

/** For an input that is edited at its end only. A browser follows `selection` only when that changes. */
export const caretAtEnd = ({ length }: string): TextInputProps => ({
  selection: { start: length, end: length },
  onSelectionChange(event) {
    const input = event.target as unknown as HTMLInputElement;
    const end = input.value.length;
    if (input.selectionStart === input.selectionEnd) input.setSelectionRange(end, end);
  },
});

import type { TextInputProps } from 'react-native';

/** For an input that is edited at its end only, wherever it is tapped. */
export const caretAtEnd = ({ length }: string): TextInputProps => ({
  selection: { start: length, end: length },
});

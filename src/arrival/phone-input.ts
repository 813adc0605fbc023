import { useState } from 'react';

import { latinDigits } from '@/core/digits';
import { groupNational, isMobile, nationalDigits } from '@/core/phone';

/**
 * The number after an edit of a field that showed `before`. Pasted text lands behind what was there: a whole number
 * added that way takes its place, or the two would run into a stranger's.
 */
export function editNational(text: string, before: string): string {
  const added = text.startsWith(before) ? nationalDigits(text.slice(before.length)) : '';
  return isMobile(added) ? added : nationalDigits(text);
}

/** What every input for a mobile number has in common. */
export function usePhoneInput(national: string, onChange: (national: string) => void) {
  const [typed, setTyped] = useState('');
  // Grouping anew after each key would throw the caret to the end while a digit in the middle is put right.
  const value = typed.replaceAll(' ', '') === national ? typed : groupNational(national);

  return {
    value,
    onChangeText: (text: string) => {
      const atEnd = text.startsWith(value) || value.startsWith(text);
      setTyped(atEnd ? '' : latinDigits(text));
      onChange(editNational(text, value));
    },
    keyboardType: 'number-pad',
    textContentType: 'telephoneNumber',
    autoComplete: 'tel',
    returnKeyType: 'done',
    // A number that is refused keeps its keyboard.
    blurOnSubmit: false,
  } as const;
}

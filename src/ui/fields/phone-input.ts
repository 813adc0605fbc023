import { useState } from 'react';

import { latinDigits } from '@/core/digits';
import { editNational, groupNational } from '@/core/phone';

import { useToast } from '../overlay/use-toast';

/** What every input for a mobile number has in common. */
export function usePhoneInput(national: string, onChange: (national: string) => void) {
  const toast = useToast();
  const [typed, setTyped] = useState('');
  // Grouping anew after each key would throw the caret to the end while a digit in the middle is put right.
  const value = typed.replaceAll(' ', '') === national ? typed : groupNational(national);

  return {
    value,
    onChangeText: (text: string) => {
      const atEnd = text.startsWith(value) || value.startsWith(text);
      setTyped(atEnd ? '' : latinDigits(text));
      onChange(editNational(text, value));
      // The retry of a failure would take the number as it was.
      toast.endComplaint();
    },
    keyboardType: 'number-pad',
    textContentType: 'telephoneNumber',
    autoComplete: 'tel',
    returnKeyType: 'done',
    // A number that is refused keeps its keyboard.
    blurOnSubmit: false,
  } as const;
}

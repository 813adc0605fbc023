import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';

import { RadioMark } from '../atoms/RadioMark';

import { Pressed } from './Pressed';
import { RowText } from './RowText';

interface RadioRowProps {
  label: string;
  sub?: string;
  selected: boolean;
  onPress?: () => void;
  last?: boolean;
  testID?: string;
}

export function RadioRow({ label, sub, selected, onPress, last, testID }: RadioRowProps) {
  const { lang } = useI18n();
  return (
    <Pressed
      minHeight={77}
      pad={[14, 10]}
      last={last}
      onPress={onPress}
      role="radio"
      checked={selected}
      label={listed(lang, label, sub)}
      testID={testID}
    >
      <RadioMark selected={selected} />
      <RowText label={label} sub={sub} />
    </Pressed>
  );
}

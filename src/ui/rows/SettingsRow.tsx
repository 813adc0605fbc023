import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';

import { RowChevron } from '../glyphs/small-glyphs';
import { Txt } from '../Txt';

import { Pressed } from './Pressed';

interface SettingsRowProps {
  label: string;
  value?: string;
  onPress?: () => void;
  destructive?: boolean;
  chevron?: boolean;
  last?: boolean;
  testID?: string;
}

export function SettingsRow({
  label,
  value,
  onPress,
  destructive = false,
  chevron = true,
  last,
  testID,
}: SettingsRowProps) {
  const { lang } = useI18n();
  return (
    <Pressed
      minHeight={53}
      pad={[14, 0]}
      gap={10}
      last={last}
      onPress={onPress}
      label={listed(lang, label, value)}
      testID={testID}
    >
      <Txt v="rowLabel" color={destructive ? 'errorText' : 'fg'} style={{ flexGrow: 1, flexShrink: 1 }}>
        {label}
      </Txt>
      {value && (
        <Txt v="hint" color="fg3" numberOfLines={1} style={{ flexShrink: 1 }}>
          {value}
        </Txt>
      )}
      {onPress && chevron && <RowChevron />}
    </Pressed>
  );
}

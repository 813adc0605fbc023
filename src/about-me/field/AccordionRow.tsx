import { StyleSheet } from 'react-native';

import type { OwnAbout } from '@/core/wire/profile';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { ValuePill } from '@/ui/atoms/ValuePill';
import { DG } from '@/ui/glyphs/glyphs';
import { DownChevron } from '@/ui/glyphs/small-glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { Hairline } from '@/ui/rows/Hairline';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

import { FactPill } from '../FactPill';
import { isAnswered, isShown, type Field } from '../fields';
import { FIELD_ICON } from '../icons';
import { editorValue, flagOf } from '../value-texts';

interface AccordionRowProps {
  field: Field;
  about: OwnAbout | null;
  onPress: () => void;
}

export function AccordionRow({ field, about, onPress }: AccordionRowProps) {
  const { t, lang } = useI18n();
  const large = useLargeText();
  const label = t(`about.label.${field}`);
  const value = isAnswered(about, field) ? editorValue(lang, about, field) : null;
  const hidden = field !== 'weight' && !isShown(about, field);
  const told = hidden ? t('about.step.hidden') : value;
  return (
    <PressableScale
      accessibilityLabel={listed(lang, label, value && told)}
      accessibilityState={{ expanded: false }}
      onPress={onPress}
      testID={`about-acc-row-${field}`}
      style={styles.row}
    >
      {!large && <IconTile icon={FIELD_ICON[field]} />}
      <Txt v="rowLabel" numberOfLines={1} style={styles.label}>
        {label}
      </Txt>
      {!value && <DownChevron size={16} />}
      {value && hidden && <ValuePill kind="hidden" icon={DG['eye-off']} label={t('about.step.hidden')} />}
      {value && !hidden && <FactPill value={value} country={flagOf(about, field)} style={styles.pill} />}
      <Hairline />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 60 },
  label: { flexGrow: 1 },
  pill: { maxWidth: 180, flexShrink: 1 },
});

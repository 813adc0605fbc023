import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { StyleSheet, View } from 'react-native';

import type { OwnAbout } from '@/core/wire/profile';
import { auto } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { GrabberRow } from '@/ui/controls/GrabberRow';
import { DG, DgKnock } from '@/ui/glyphs/glyphs';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { Sheet } from '@/ui/overlay/Sheet';
import { Pressed } from '@/ui/rows/Pressed';
import { Txt } from '@/ui/Txt';

import { isShown, type Field } from '../fields';
import { FIELD_ICON } from '../icons';
import { editorValue } from '../value-texts';

interface RowMenuSheetProps {
  open: boolean;
  field: Field;
  about: OwnAbout | null;
  /** Also called right before each of the three actions. */
  onClose: () => void;
  onEdit: () => void;
  onToggleShown: (shown: boolean) => void;
  onClear: () => void;
}

export function RowMenuSheet({
  open,
  field,
  about,
  onClose,
  onEdit,
  onToggleShown,
  onClear,
}: RowMenuSheetProps) {
  const { t, lang } = useI18n();
  const label = t(`about.label.${field}`);
  const value = editorValue(lang, about, field);
  const shown = isShown(about, field);
  const closing = (action: () => void) => () => {
    onClose();
    action();
  };
  return (
    <Sheet open={open} onClose={onClose} label={label} contentStyle={styles.sheet} testID="about-row-menu">
      <GrabberRow />
      <View style={styles.header}>
        <DgKnock color="raised">
          <Icon as={FIELD_ICON[field]} size={22} weight="fill" />
        </DgKnock>
        <Txt v="section" accessibilityRole="header">
          {label}
        </Txt>
        {value && (
          <Txt v="rowLabel" color="fg2" numberOfLines={1} style={styles.fill}>
            {`· ${auto(value)}`}
          </Txt>
        )}
      </View>
      <View accessibilityRole="menu" accessibilityLabel={label}>
        <Item name="edit" icon={DG.edit} label={t('about.editor.edit')} onPress={closing(onEdit)} />
        {field !== 'weight' && (
          <Item
            name="hide"
            icon={DG[shown ? 'eye-off' : 'eye']}
            label={t(shown ? 'about.editor.hide' : 'about.editor.show')}
            onPress={closing(() => onToggleShown(!shown))}
          />
        )}
        <Item name="clear" icon={TrashIcon} label={t('about.editor.clear')} onPress={closing(onClear)} />
      </View>
      <Txt v="hint" color="fg3">
        {t('about.editor.clearNote')}
      </Txt>
    </Sheet>
  );
}

interface ItemProps {
  name: 'edit' | 'hide' | 'clear';
  icon: GlyphComponent;
  label: string;
  onPress: () => void;
}

function Item({ name, icon, label, onPress }: ItemProps) {
  const clear = name === 'clear';
  const color = clear ? 'errorText' : 'fg';
  return (
    <Pressed
      role="menuitem"
      minHeight={52}
      pad={[0, 4]}
      last={clear}
      label={label}
      onPress={onPress}
      testID={`about-menu-${name}`}
    >
      <Icon as={icon} size={22} color={color} />
      <Txt v="rowLabel" color={color} style={styles.fill}>
        {label}
      </Txt>
    </Pressed>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: 6 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
});

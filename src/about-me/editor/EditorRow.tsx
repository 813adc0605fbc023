import { StyleSheet, View } from 'react-native';

import type { OwnAbout } from '@/core/wire/profile';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { Dg, DgKnock } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { Hairline } from '@/ui/rows/Hairline';
import { Switch } from '@/ui/rows/Switch';
import { color, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { FactPill } from '../FactPill';
import { isShown, type Field } from '../fields';
import { FIELD_ICON } from '../icons';
import { editorValue, flagOf } from '../value-texts';

interface EditorRowProps {
  field: Field;
  about: OwnAbout | null;
  /** Its menu is open. */
  pressed: boolean;
  /** The press on a fact without an answer, and on one with. */
  onAdd: () => void;
  onMenu: () => void;
  onToggleShown: (shown: boolean) => void;
}

export function EditorRow({ field, about, pressed, onAdd, onMenu, onToggleShown }: EditorRowProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const label = t(`about.label.${field}`);
  const value = editorValue(lang, about, field);
  const shown = isShown(about, field);
  return (
    <View style={styles.row}>
      {pressed ? <View style={[styles.pressed, { backgroundColor: c.fill }]} /> : <Hairline />}
      {/* The switch stands beside the button: inside it a screen reader would not reach it. */}
      <PressableScale
        accessibilityLabel={listed(lang, label, value ?? t('about.editor.add'))}
        onPress={value ? onMenu : onAdd}
        testID={`about-row-${field}`}
        style={[styles.row, styles.button]}
      >
        <View
          style={[
            styles.square,
            value ? { backgroundColor: c.fill } : [styles.empty, { borderColor: c.control }],
          ]}
        >
          <DgKnock color="fill">
            <Icon as={FIELD_ICON[field]} size={22} weight={value ? 'fill' : 'regular'} />
          </DgKnock>
        </View>
        <View style={styles.texts}>
          <Txt v="preview" color="fg2">
            {label}
          </Txt>
          {value ? (
            <FactPill value={value} country={flagOf(about, field)} />
          ) : (
            <Txt v="chip" weight={700}>
              {t('about.editor.add')}
            </Txt>
          )}
        </View>
      </PressableScale>
      {value && field === 'weight' && (
        <View style={styles.lock}>
          <Dg name="lock" size={20} color="fg2" label={t('about.editor.alwaysPrivate')} />
        </View>
      )}
      {value && field !== 'weight' && (
        <Switch
          value={shown}
          onValueChange={onToggleShown}
          label={t('about.editor.onProfile', { field: label })}
          // The knob is light in both schemes.
          knobGlyph={<Dg name={shown ? 'eye' : 'eye-off'} size={14} color={color.light.fg2} />}
          testID={`about-row-${field}-switch`}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: { flex: 1, minHeight: 75, paddingVertical: 8 },
  pressed: { position: 'absolute', top: 0, bottom: 0, start: -10, end: -10, borderRadius: 16 },
  square: { width: 40, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  empty: { borderWidth: 1, borderStyle: 'dashed' },
  texts: { flex: 1, alignItems: 'flex-start', gap: 2 },
  lock: { width: 52, alignItems: 'center' },
});

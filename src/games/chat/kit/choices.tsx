import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { pick } from '@/ui/choice/options';
import { flatLook } from '@/ui/looks';
import { Photo } from '@/ui/Photo';
import { PressableScale, type PressableScaleProps } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';

import { Written } from './lines';

interface RadioProps extends PressableScaleProps {
  label: string;
  selected: boolean;
  onPress: () => void;
}

/** One option of a radio group, of any look. */
export function Radio({ label, selected, onPress, ...pressable }: RadioProps) {
  return (
    <PressableScale
      accessibilityRole="radio"
      accessibilityLabel={label}
      accessibilityState={{ checked: selected, disabled: !!pressable.disabled }}
      onPress={() => pick(selected, onPress)}
      {...pressable}
    />
  );
}

interface GroupProps<Value> {
  chosen: Value | null;
  onChoose: (value: Value) => void;
  /** Each option's own is this, a hyphen and its value. */
  testID: string;
}

interface ChoicesProps<Value> extends GroupProps<Value> {
  values: readonly Value[];
  labelOf: (value: Value) => string;
}

export function Choices<Value extends string | number>(props: ChoicesProps<Value>) {
  const { values, labelOf, chosen, onChoose, testID } = props;
  const theme = useTheme();
  return (
    <View accessibilityRole="radiogroup" style={styles.list}>
      {values.map((value) => (
        <Radio
          key={value}
          label={labelOf(value)}
          selected={value === chosen}
          onPress={() => onChoose(value)}
          testID={`${testID}-${value}`}
          style={[
            styles.choice,
            value === chosen ? flatLook(theme, 'fill', 'fg') : flatLook(theme, 'raised', 'edge'),
          ]}
        >
          <Written>{labelOf(value)}</Written>
        </Radio>
      ))}
    </View>
  );
}

export function PhotoChoices({
  photos,
  chosen,
  onChoose,
  testID,
}: GroupProps<number> & { photos: (string | null)[] }) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <View accessibilityRole="radiogroup" style={styles.photos}>
      {photos.map((uri, place) => (
        <Radio
          key={place}
          label={t('j5.photos.photoLabel', { n: place + 1 })}
          selected={place === chosen}
          onPress={() => onChoose(place)}
          testID={`${testID}-${place}`}
          style={[styles.photo, { backgroundColor: c.fill }]}
        >
          <Photo uri={uri} />
          {place === chosen && (
            <View style={[StyleSheet.absoluteFill, styles.frame, { borderColor: c.fg }]}>
              <View style={[styles.dot, { backgroundColor: c.fg, borderColor: c.raised }]} />
            </View>
          )}
        </Radio>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8 },
  choice: {
    justifyContent: 'center',
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  photos: { flexDirection: 'row', gap: 8 },
  photo: { flex: 1, aspectRatio: 0.78, borderRadius: 14, overflow: 'hidden' },
  frame: { borderRadius: 14, borderWidth: 2 },
  dot: { position: 'absolute', top: 6, end: 6, width: 16, height: 16, borderRadius: 8, borderWidth: 3 },
});

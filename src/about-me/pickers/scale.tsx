import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { IconButton, type IconButtonProps } from '@/ui/controls/IconButton';
import { feedback } from '@/ui/feedback';
import { typeRules } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import type { Range } from '../measures';

// What the dial and the ruler share.

function ticker(last: number) {
  return (value: number) => {
    if (value !== last) feedback('select');
    last = value;
  };
}

/** Lets the finger feel each new value once. */
export const useTick = (first: number) => useState(() => ticker(first))[0];

/** Lets a screen reader move a scale step by step. */
export const adjustable = (
  label: string,
  { min, max }: Range,
  now: number,
  change: (value: number) => void,
): ViewProps => ({
  accessible: true,
  accessibilityRole: 'adjustable',
  accessibilityLabel: label,
  'aria-valuemin': min,
  'aria-valuemax': max,
  'aria-valuenow': now,
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction: ({ nativeEvent }) => change(now + (nativeEvent.actionName === 'increment' ? 1 : -1)),
});

export function Reading({ value, unit }: { value: number; unit: string }) {
  const { digits } = useI18n();
  return (
    <View style={styles.reading}>
      <Txt v="dial" maxFontSizeMultiplier={typeRules.tightScale}>
        {digits(value)}
      </Txt>
      <Txt v="preview" color="fg2" maxFontSizeMultiplier={typeRules.tightScale}>
        {unit}
      </Txt>
    </View>
  );
}

const StepButton = (button: IconButtonProps) => (
  <IconButton variant="outline" size={46} glyph={18} {...button} />
);

interface StepsProps {
  name: 'height' | 'weight';
  less: string;
  more: string;
  onStep: (by: 1 | -1) => void;
}

export function Steps({ name, less, more, onStep }: StepsProps) {
  const { t } = useI18n();
  return (
    // TalkBack would read the label in place of the caption.
    <View
      role="group"
      accessibilityLabel={t('about.height.fine')}
      importantForAccessibility="no"
      style={styles.steps}
    >
      <StepButton icon={MinusIcon} label={less} onPress={() => onStep(-1)} testID={`about-${name}-less`} />
      <Txt v="hint" color="fg3" align="center" style={styles.caption}>
        {t('about.height.buttons')}
      </Txt>
      <StepButton icon={PlusIcon} label={more} onPress={() => onStep(1)} testID={`about-${name}-more`} />
    </View>
  );
}

const styles = StyleSheet.create({
  reading: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: 4 },
  steps: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 14 },
  caption: { flexShrink: 1 },
});

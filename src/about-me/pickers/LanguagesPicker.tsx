import { CircleIcon } from 'phosphor-react-native/src/icons/Circle';
import { CircleHalfIcon } from 'phosphor-react-native/src/icons/CircleHalf';
import { SealIcon } from 'phosphor-react-native/src/icons/Seal';
import { TranslateIcon } from 'phosphor-react-native/src/icons/Translate';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { LANG_NAME_MAX, LANGUAGE_CHIPS, LEVELS } from '@/core/wire/about';
import { useI18n } from '@/i18n/use-i18n';
import { Chip } from '@/ui/atoms/Chip';
import { CircleOption } from '@/ui/choice/CircleOption';
import { feedback } from '@/ui/feedback';
import { DG } from '@/ui/glyphs/glyphs';
import { fadeIn, useRm } from '@/ui/motion';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useOpened } from '@/ui/use-opened';

import type { PickerProps } from '../field/draft';
import { choiceText } from '../value-texts';

import { CounterField } from './CounterField';
import { entryOf, nameOther, setLevel, toggleChip } from './languages';

type LanguageChip = (typeof LANGUAGE_CHIPS)[number];

const LEVEL_ICON = { basic: CircleIcon, good: CircleHalfIcon, native: SealIcon };

/** A first tap adds a language and opens its level, a tap on the open one removes it. */
export function LanguagesPicker({ draft: { languages }, set }: PickerProps) {
  const { t, lang } = useI18n();
  const other = entryOf(languages, 'other');
  const [focused, setFocused] = useState<LanguageChip | null>(null);
  const [typed, setTyped] = useState(other?.name ?? '');
  const open = focused && entryOf(languages, focused);

  const labelOf = (chip: LanguageChip) => (chip === 'other' && other?.name) || t(`about.lang.${chip}`);
  const suffixOf = (level: string) =>
    t('about.lang.levelSuffix', { level: choiceText(lang, 'lang.level', level).toLowerCase() });

  const tap = (chip: LanguageChip) => {
    feedback('select');
    const chosen = !!entryOf(languages, chip);
    const removing = chosen && chip === focused;
    if (removing || (!chosen && chip !== 'other')) set({ languages: toggleChip(languages, chip) });
    if (removing && chip === 'other') setTyped('');
    setFocused(removing ? null : chip);
  };
  const type = (text: string) => {
    setTyped(text);
    set({ languages: nameOther(languages, text) });
  };

  return (
    <>
      <View style={styles.chips}>
        {LANGUAGE_CHIPS.map((chip) => {
          const entry = entryOf(languages, chip);
          return (
            <Chip
              key={chip}
              icon={chip === 'other' && !entry ? DG.edit : TranslateIcon}
              label={labelOf(chip)}
              suffix={entry?.level ? suffixOf(entry.level) : undefined}
              selected={!!entry}
              onPress={() => tap(chip)}
              testID={`about-lang-${chip}`}
              style={styles.chip}
            />
          );
        })}
      </View>
      {focused === 'other' && (
        <CounterField
          autoFocus={!other}
          value={typed}
          onChangeText={type}
          max={LANG_NAME_MAX}
          label={t('about.lang.otherName')}
          testID="about-lang-other-name"
        />
      )}
      {open && (
        <LevelPanel
          key={focused}
          language={labelOf(focused)}
          level={open.level}
          onChange={(level) => set({ languages: setLevel(languages, focused, level) })}
        />
      )}
    </>
  );
}

interface LevelPanelProps {
  language: string;
  level: string | null | undefined;
  onChange: (level: string | null) => void;
}

function LevelPanel({ language, level, onChange }: LevelPanelProps) {
  const { c } = useTheme();
  const { t } = useI18n();
  const rm = useRm();
  const panel = useOpened();
  const title = t('about.lang.levelTitle', { lang: language });
  return (
    <Animated.View ref={panel} entering={fadeIn(rm)} style={[styles.panel, { backgroundColor: c.fill }]}>
      <Txt size={13} lh={21} weight={500} color="fg2">
        {title}
      </Txt>
      <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.levels}>
        {LEVELS.map((value) => (
          <CircleOption
            key={value}
            raised
            size={44}
            icon={LEVEL_ICON[value]}
            label={t(`about.lang.level.${value}`)}
            selected={value === level}
            onPress={() => onChange(value === level ? null : value)}
            testID={`about-level-${value}`}
          />
        ))}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  chip: { maxWidth: '100%' },
  panel: { gap: 8, padding: 12, borderRadius: 16 },
  levels: { flexDirection: 'row', justifyContent: 'space-around' },
});

import { XIcon } from 'phosphor-react-native/src/icons/X';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import {
  BIRTHDAY_DESIGNS,
  BIRTHDAY_TEXT_MAX,
  type BirthdayDesign,
  type BirthdayWish,
} from '@/core/wire/games';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { NoteField } from '@/ui/fields/NoteField';
import { Icon } from '@/ui/Icon';
import { layoutAnimation } from '@/ui/layout-animation';
import { flatLook } from '@/ui/looks';
import { D, E, fadeIn, useRm } from '@/ui/motion';
import { typeRules, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Radio } from '../kit/choices';
import { designIcon, gameIcon } from '../kit/icons';
import { useOwnSending } from './FormSheet';

const swingIn = (rtl: boolean) =>
  layoutAnimation(
    { opacity: 0, transform: [{ translateY: 12 }, { rotate: rtl ? '8deg' : '-8deg' }] },
    { opacity: 1, transform: [{ translateY: 0 }, { rotate: '0deg' }] },
    { easing: E.turn, duration: D.slow },
  );

interface BirthdayComposerProps {
  threadId: string;
  busy: boolean;
  onSend: (wish: BirthdayWish) => void;
  onClose: () => void;
}

/** Stands above the conversation's own composer, and scrolls where the keyboard leaves too little room. */
export function BirthdayComposer({ threadId, busy, onSend, onClose }: BirthdayComposerProps) {
  const theme = useTheme();
  const { t, isRTL } = useI18n();
  const rm = useRm();
  // What is on its way can't be changed any more.
  const sending = useOwnSending(busy);
  const [design, setDesign] = useUnfinished<BirthdayDesign>(`birthday-card.${threadId}.design`, 'poem');
  const [text, setText] = useUnfinished(`birthday-card.${threadId}.text`, t('j5.bday.default'));

  return (
    <Animated.View
      entering={rm ? fadeIn(rm) : swingIn(isRTL)}
      style={[styles.place, { transformOrigin: isRTL ? 'right bottom' : 'left bottom' }]}
    >
      <Card edged padding={0} style={styles.card} testID="j5-birthday-composer">
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.fields}>
          <View style={styles.row}>
            <Icon as={gameIcon('birthday_card')} size={16} color="fg3" />
            <Txt v="meta" color="fg2" style={styles.fill}>
              {t('j5.bday.send')}
            </Txt>
            <IconButton
              icon={XIcon}
              glyph={16}
              hang="end"
              label={t('common.close')}
              onPress={onClose}
              testID="j5-bday-close"
              style={styles.close}
            />
          </View>
          <View accessibilityRole="radiogroup" style={styles.row}>
            {BIRTHDAY_DESIGNS.map((key) => (
              <Radio
                key={key}
                label={t(`j5.bday.d.${key}`)}
                selected={key === design}
                onPress={() => sending || setDesign(key)}
                testID={`j5-bday-${key}`}
                style={[
                  styles.design,
                  key === design ? flatLook(theme, 'fill', 'fg') : flatLook(theme, 'raised', 'edge'),
                ]}
              >
                <Icon as={designIcon(key)} size={20} />
                <Txt v="tile" maxFontSizeMultiplier={typeRules.cellScale}>
                  {t(`j5.bday.d.${key}`)}
                </Txt>
              </Radio>
            ))}
          </View>
          <View style={styles.row}>
            <View style={styles.fill}>
              <NoteField
                look="well"
                value={text}
                onChangeText={(next) => sending || setText(next)}
                maxLength={BIRTHDAY_TEXT_MAX}
                counter={false}
                label={t('j5.game.name.birthday_card')}
                testID="j5-bday-text"
              />
            </View>
            <Button
              size={48}
              width="hug"
              label={t('j5.bday.button')}
              disabled={!text.trim()}
              loading={busy}
              onPress={() => onSend({ design, text: text.trim() })}
              testID="j5-bday-send"
            />
          </View>
        </ScrollView>
      </Card>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { flexShrink: 1, marginHorizontal: 16, marginTop: 6 },
  card: { flexShrink: 1 },
  fields: { gap: 8, padding: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
  // Its touch area reaches past the row, which stays as low as its text.
  close: { marginVertical: -10 },
  design: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    minHeight: 44,
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'center',
    columnGap: 6,
    borderRadius: 14,
  },
});

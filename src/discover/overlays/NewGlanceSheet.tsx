import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useMe } from '@/core/me';
import type { InterestedSheet } from '@/core/wire/interest';
import { genderKey } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { useSheetShotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { WeightSettle } from '@/ui/accents/WeightSettle';
import { Mark } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { Grabber } from '@/ui/controls/Grabber';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { useWindowAway } from '@/ui/overlay/use-window-away';
import { onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { AnonymousHero, NamedHero } from './glance-heroes';
import { noticedOf } from './noticed';

/** In per cent of the sheet, beside its picture: by Persian letters a dot would read as one of theirs. */
// prettier-ignore
const DUST = [
  [6, 8], [20, 5], [34, 3], [12, 20], [22, 31], [7, 36],
  [15, 46], [66, 4], [79, 14], [92, 22], [84, 33], [94, 44],
];

interface NewGlanceSheetProps {
  sheet: InterestedSheet;
  open: boolean;
  /** It has come into sight. */
  onShown: () => void;
  onSee: () => void;
  onLater: () => void;
}

/** Tells the member that someone has noticed them. */
export function NewGlanceSheet({ sheet, open, onShown, onSee, onLater }: NewGlanceSheetProps) {
  const { dark } = useTheme();
  const { t } = useI18n();
  const photos = useMe().data?.photos ?? [];
  const named = sheet.kind === 'named' ? sheet : null;
  const guard = useSheetShotGuard(open && shotGuardOf([named]).protect, named?.firstName);
  const title = named?.firstName ? t('j4.glance.named', { name: named.firstName }) : t('j4.glance.anon');

  return (
    <Sheet
      open={open && guard.ready}
      onClose={onLater}
      label={title}
      ground={dark ? 'raised' : 'inverse'}
      overlay={guard.notice}
      testID="glance-sheet"
    >
      <InSight onShown={onShown} />
      {DUST.map(([x, y]) => (
        <View key={x} style={[styles.dust, { start: `${x}%`, top: `${y}%` }]} />
      ))}
      <View style={styles.top}>
        <Grabber style={styles.grabber} />
        <Mark size={20} label={null} coralDot={false} tint={onPhoto.mark} style={styles.mark} />
      </View>
      <SheetScrollView contentContainerStyle={styles.told}>
        {named ? (
          <NamedHero photoUrl={named.photoUrl} noticed={noticedOf(named.element, photos)} />
        ) : (
          <AnonymousHero />
        )}
        <View style={styles.texts}>
          <WeightSettle
            delay={528}
            size={23}
            lh={36}
            weight={600}
            color="onInverse"
            align="center"
            accessibilityRole="header"
          >
            {title}
          </WeightSettle>
          {named && (
            <Txt size={14} color={onPhoto.ring} align="center">
              {t(`j4.glance.namedSub.${genderKey(named.gender)}`)}
            </Txt>
          )}
        </View>
      </SheetScrollView>
      <Button label={t('j4.glance.see')} onPress={onSee} testID="glance-see" />
      <Button
        kind="outline"
        size={44}
        tone="onInverse"
        labelSize={14}
        labelWeight={400}
        label={t('j4.glance.later')}
        onPress={onLater}
        testID="glance-later"
        style={styles.later}
      />
    </Sheet>
  );
}

/** A call or the lock may keep the sheet's window away at first. */
function InSight({ onShown }: Pick<NewGlanceSheetProps, 'onShown'>) {
  const away = useWindowAway();
  const [seen, setSeen] = useState(!away);
  if (!away && !seen) setSeen(true);
  const tell = useEffectEvent(onShown);
  useEffect(() => {
    if (seen) tell();
  }, [seen]);
  return null;
}

const styles = StyleSheet.create({
  dust: {
    position: 'absolute',
    width: 6,
    height: 6,
    borderRadius: 3,
    opacity: 0.1,
    backgroundColor: onPhoto.mark,
    pointerEvents: 'none',
  },
  top: { height: 24, alignItems: 'center', justifyContent: 'center' },
  grabber: { backgroundColor: onPhoto.guide },
  mark: { position: 'absolute', start: 0 },
  told: { gap: 12 },
  texts: { gap: 2, marginBottom: 8 },
  later: { marginTop: -6, borderWidth: 0 },
});

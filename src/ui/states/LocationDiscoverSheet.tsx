import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import { IconTile } from '../atoms/IconTile';
import { Button } from '../controls/Button';
import { Grabber } from '../controls/Grabber';
import { DG } from '../glyphs/glyphs';
import { TextLink } from '../links';
import { Sheet, SheetScrollView } from '../overlay/Sheet';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

interface LocationDiscoverSheetProps {
  texts?: 'j9.perm.location.discover' | 'j4.loc';
  open: boolean;
  onContinue: () => void;
  onNotNow: () => void;
  onTypeCity: () => void;
}

const BULLETS = [1, 2, 3] as const;

/** The fuller explanation before the first ask for the location. */
export function LocationDiscoverSheet({
  texts = 'j9.perm.location.discover',
  open,
  onContinue,
  onNotNow,
  onTypeCity,
}: LocationDiscoverSheetProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const title = t(`${texts}.title`);
  return (
    <Sheet open={open} onClose={onNotNow} label={title} testID="location-sheet">
      <View style={styles.handleBand}>
        <Grabber />
      </View>
      <SheetScrollView contentContainerStyle={styles.texts}>
        <IconTile size={60} icon={DG.pin} />
        <Txt size={20} lh={32} weight={700} align="center" accessibilityRole="header">
          {title}
        </Txt>
        <Txt size={14} lh={27} color="fg2" align="center">
          {t(`${texts}.body`)}
        </Txt>
        <View style={styles.bullets}>
          {BULLETS.map((number) => (
            <View key={number} style={styles.bullet}>
              <View style={[styles.dot, { backgroundColor: c.fg3 }]} />
              <Txt size={13} lh={lang === 'fa' ? 24 : 22} color="fg2" style={styles.fill}>
                {t(`${texts}.bullet${number}`)}
              </Txt>
            </View>
          ))}
        </View>
      </SheetScrollView>
      <View style={styles.actions}>
        <Button size={48} label={t(`${texts}.ok`)} onPress={onContinue} testID="location-allow" />
        <TextLink label={t(`${texts}.typeCity`)} onPress={onTypeCity} testID="location-type-city" />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  handleBand: { height: 18, alignItems: 'center', justifyContent: 'center' },
  texts: { alignItems: 'center', gap: 12 },
  bullets: { alignSelf: 'stretch', gap: 3 },
  bullet: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  dot: { width: 5, height: 5, borderRadius: 3, marginTop: 9 },
  fill: { flex: 1 },
  actions: { marginTop: -2, gap: 12 },
});

import { useRouter } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useI18n } from '@/i18n/use-i18n';
import { Lockup } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { Footer } from '@/ui/Footer';
import { DG } from '@/ui/glyphs/glyphs';
import { StoryGround } from '@/ui/page-scaffolds';
import { useBottomGap } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { BalconiesScene } from './scenes/BalconiesScene';
import { TermsLine } from './TermsLine';

/** The front door: new and returning people go on with their number. */
export function WelcomeScreen() {
  const { c, dark } = useTheme();
  const { t } = useI18n();
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const paddingBottom = useBottomGap();
  return (
    <StoryGround testID="welcome">
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.column, { paddingTop: top + 8, paddingBottom }]}
      >
        <Lockup word="light" />
        <View aria-hidden style={[styles.hero, { backgroundColor: c.well }]}>
          <BalconiesScene />
          {dark && <View style={[styles.hairline, { borderColor: c.edge }]} />}
        </View>
        <View style={styles.words}>
          <Txt size={26} lh={39} weight={700} accessibilityRole="header">
            {t('j1.welcome.hero')}
          </Txt>
          <Txt size={14} color="fg2">
            {t('j1.welcome.sub')}
          </Txt>
        </View>
        <Footer below={paddingBottom} style={styles.footer}>
          <Button
            size={48}
            icon={DG.phone}
            label={t('j1.welcome.phone')}
            onPress={() => router.push('/signup/phone')}
            testID="welcome-phone"
          />
          <TermsLine />
        </Footer>
      </ScrollView>
    </StoryGround>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, gap: 16, paddingHorizontal: 20 },
  hero: { flex: 1, minHeight: 120, borderRadius: 26, overflow: 'hidden' },
  hairline: { ...StyleSheet.absoluteFill, borderRadius: 26, borderWidth: 1 },
  words: { gap: 4 },
  footer: { gap: 16 },
});

import { MoonIcon } from 'phosphor-react-native/src/icons/Moon';
import { TranslateIcon } from 'phosphor-react-native/src/icons/Translate';
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { usePrefs } from '@/core/prefs';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { PushedHeader } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import type { GlyphComponent } from '@/ui/Icon';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';

/** Persian, English. */
type Pair = readonly [fa: string, en: string];

/** Picks the text of the current language: the samples stand in no catalogue. */
export function useL() {
  const { lang } = useI18n();
  return (fa: string, en: string) => (lang === 'fa' ? fa : en);
}

interface GalleryProps {
  title: Pair;
  languageIcon?: GlyphComponent;
  scroll?: boolean;
  footer?: ReactNode;
  children: ReactNode;
}

export function Gallery({
  title,
  languageIcon = TranslateIcon,
  scroll = true,
  footer,
  children,
}: GalleryProps) {
  const l = useL();
  const { lang, switchLanguage } = useI18n();
  const { appearance, setAppearance } = usePrefs();
  return (
    <Screen scroll={scroll} gap={14} footer={footer}>
      <PushedHeader
        title={l(...title)}
        end={
          <>
            <IconButton
              icon={languageIcon}
              label="language"
              onPress={() => void switchLanguage(lang === 'fa' ? 'en' : 'fa')}
            />
            <IconButton
              icon={MoonIcon}
              label="theme"
              hang="end"
              onPress={() => setAppearance(appearance === 'dark' ? 'light' : 'dark')}
            />
          </>
        }
      />
      {children}
    </Screen>
  );
}

export function Group({ label, children }: { label: Pair; children: ReactNode }) {
  const l = useL();
  return (
    <>
      <GroupLabel>{l(...label)}</GroupLabel>
      {children}
    </>
  );
}

/** Samples side by side, as many as fit. */
export function Wrap({ gap = 8, children }: { gap?: number; children: ReactNode }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', maxWidth: '100%', gap }}>
      {children}
    </View>
  );
}

/** What the samples above report, in the same words in both languages. */
export function Status({ children }: { children: string }) {
  return (
    <Txt v="meta" color="fg3">
      {ltr(children)}
    </Txt>
  );
}

import type { ReactNode } from 'react';
import { Platform, View, type StyleProp, type ViewStyle } from 'react-native';

import { createI18n, I18nContext, useI18n, type I18n } from '@/i18n/use-i18n';

interface LangScopeProps {
  lang: I18n['lang'];
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A part of a screen that speaks a language of its own and runs in its direction. */
export function LangScope({ lang, style, children }: LangScopeProps) {
  const { switchLanguage } = useI18n();
  const i18n = createI18n(lang, switchLanguage);
  const direction = Platform.OS === 'web' ? { dir: i18n.dir } : { style: { direction: i18n.dir } };
  return (
    <I18nContext value={i18n}>
      <View {...direction}>
        <View style={style}>{children}</View>
      </View>
    </I18nContext>
  );
}

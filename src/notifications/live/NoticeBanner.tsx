import { StyleSheet, View } from 'react-native';

import { auto } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { DgKnock } from '@/ui/glyphs/glyphs';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface NoticeBannerProps {
  glyph: GlyphComponent;
  title: string;
  meta?: string;
  onPress: () => void;
}

export function NoticeBanner({ glyph, title, meta, onPress }: NoticeBannerProps) {
  const { c, raised2 } = useTheme();
  const { t, lang } = useI18n();
  return (
    <PressableScale
      onPress={onPress}
      accessibilityLabel={listed(lang, title, meta)}
      accessibilityHint={t('j9.banner.hint')}
      testID="notice-banner"
      style={[styles.banner, raised2, { backgroundColor: c.raised, borderColor: c.divider }]}
    >
      <View style={[styles.tile, { backgroundColor: c.fill }]}>
        <DgKnock color="fill">
          <Icon as={glyph} size={20} />
        </DgKnock>
      </View>
      <View style={styles.texts}>
        <Txt size={14.5} lh={22} weight={800} numberOfLines={2}>
          {title}
        </Txt>
        {!!meta && (
          <Txt size={12.5} lh={20} color="fg2" numberOfLines={2}>
            {auto(meta)}
          </Txt>
        )}
      </View>
      <Txt size={13} lh={20} weight={700}>
        {t('j9.banner.view')}
      </Txt>
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  banner: {
    minHeight: 62,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    paddingStart: 12,
    paddingEnd: 16,
    borderRadius: 20,
    borderWidth: 1,
  },
  tile: { width: 38, height: 38, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
});

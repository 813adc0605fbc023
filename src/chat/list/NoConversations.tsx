import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { EmptyWordmark } from '@/ui/brand';
import { Button } from '@/ui/controls/Button';
import { Txt } from '@/ui/Txt';

import { EmptyScene } from './EmptyScene';

export function NoConversations() {
  const { t, lang } = useI18n();
  const router = useRouter();
  return (
    <View testID="j5-list-empty" style={styles.empty}>
      <EmptyWordmark />
      <EmptyScene />
      <Txt lh={lang === 'fa' ? 28 : 24} color="fg2" align="center">
        {t('j5.list.empty')}
      </Txt>
      <Button
        testID="j5-go-discover"
        kind="outline"
        size={44}
        label={t('j5.list.goDiscover')}
        onPress={() => router.navigate('/discover')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  empty: {
    flex: 1,
    maxWidth: 280,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
  },
});

import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';

import { Button } from '../controls/Button';
import { ArcLoader } from '../controls/loaders';
import { TextLink } from '../links';
import { useTheme } from '../theme';
import { Txt } from '../Txt';

/** The result of `useInfiniteQuery` fits as it is. */
export interface Pages {
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  /** While the pages at hand are read again, a further one would cancel that. */
  isFetching?: boolean;
  fetchNextPage: () => unknown;
}

/** The foot of a list that has further pages. */
export function NextPage({ pages, moreLabel }: { pages: Pages; moreLabel?: string }) {
  const { t } = useI18n();
  const { c } = useTheme();
  const ask = () => void pages.fetchNextPage();
  const waiting = !pages.isFetchingNextPage;
  return (
    <View style={styles.foot}>
      {waiting && pages.isFetchNextPageError ? (
        <>
          <Txt v="hint" color="fg2" align="center" role="alert">
            {t('common.errorGeneric')}
          </Txt>
          <View>
            <Button
              kind="outline"
              size={44}
              width="hug"
              label={t('common.retry')}
              onPress={ask}
              testID="list-retry"
            />
          </View>
        </>
      ) : waiting && moreLabel ? (
        <TextLink label={moreLabel} onPress={ask} testID="list-more" />
      ) : (
        <ArcLoader size={28} color={c.fg3} label={t('common.loading')} appearAfter={0} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { minHeight: 66, paddingVertical: 12, gap: 8, alignItems: 'center', justifyContent: 'center' },
});

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useMe } from '@/core/me';
import type { MyProfile } from '@/core/wire/profile';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { PushedHeader } from '@/ui/controls/headers';
import { ArcLoader } from '@/ui/controls/loaders';
import { Screen } from '@/ui/Screen';

interface WithMeProps {
  /** Of the screen that stands in while the profile can't be had. */
  title: string;
  offlineTestID: string;
  children: (me: MyProfile) => ReactNode;
}

/** A screen that needs the own profile. */
export function WithMe({ title, offlineTestID, children }: WithMeProps) {
  const me = useMe();
  const offline = firstLoadView(useFirstLoad(me)) === 'network';
  if (me.data) return children(me.data);
  return (
    <Screen testID={offline ? offlineTestID : undefined}>
      <PushedHeader title={title} />
      {offline ? (
        <NetworkErrorView error={me.error} onRetry={() => void me.refetch()} />
      ) : (
        <View style={styles.middle}>
          <ArcLoader />
        </View>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });

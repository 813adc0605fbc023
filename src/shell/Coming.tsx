import { usePathname } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { Mark } from '@/ui/brand';
import { PushedHeader, TabRootHeader } from '@/ui/controls/headers';
import { Screen } from '@/ui/Screen';

import { isTabRoot } from './route-table';

/** Stands in for the screens whose feature is still to come. */
export function Coming() {
  return (
    <Screen>
      {isTabRoot(usePathname()) ? <TabRootHeader /> : <PushedHeader />}
      <View style={styles.mark}>
        <Mark size={72} />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({ mark: { alignItems: 'center', marginTop: 200, opacity: 0.2 } });

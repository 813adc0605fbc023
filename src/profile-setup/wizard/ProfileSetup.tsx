import { StyleSheet, View } from 'react-native';

import { useMe } from '@/core/me';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { ArcLoader } from '@/ui/controls/loaders';
import { Screen } from '@/ui/Screen';

import { Wizard } from './Wizard';

export function ProfileSetup() {
  const me = useMe();
  const loader = (
    <Screen>
      <View style={styles.middle}>
        <ArcLoader />
      </View>
    </Screen>
  );
  return (
    <FirstLoadGate query={me} skeleton={loader}>
      {() => me.data && <Wizard me={me.data} />}
    </FirstLoadGate>
  );
}

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });

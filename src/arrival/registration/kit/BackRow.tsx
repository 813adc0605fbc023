import { View } from 'react-native';

import { BackButton } from '@/ui/controls/headers';

/** The head of a step that isn't counted. */
export function BackRow({ onBack }: { onBack: () => void }) {
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', minHeight: 44 }}>
      <BackButton onPress={onBack} testID="reg-back" />
    </View>
  );
}

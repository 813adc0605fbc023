import { StyleSheet, View } from 'react-native';

import { DotStepper } from '@/ui/choice/DotStepper';
import { PushedHeader } from '@/ui/controls/headers';

import { useStepNav } from './step-nav';

export function StepHeader() {
  const { mode, index, total, skipped, back, editTitle, coralMark } = useStepNav();
  if (mode === 'edit') return <PushedHeader title={editTitle} onBack={back} coralDot={coralMark} />;
  return (
    <PushedHeader
      onBack={back}
      noBack={!back}
      center={
        <View style={styles.dots}>
          <DotStepper total={total} current={index} skipped={skipped} />
        </View>
      }
      end={<View style={styles.balance} />}
    />
  );
}

const styles = StyleSheet.create({
  dots: { flex: 1, alignItems: 'center' },
  balance: { width: 34 },
});

import { useState } from 'react';

import { Button } from '@/ui/controls/Button';
import { Sheet } from '@/ui/overlay/Sheet';
import { SwitchRow } from '@/ui/rows/SwitchRow';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';

const texts = Array.from({ length: 12 }, (_, i) => `متن ${i}`);

export default function Controls() {
  const [on, setOn] = useState(false);
  const [open, setOpen] = useState(false);
  return (
    <Screen testID="controls">
      <SwitchRow label="Switch" value={on} onValueChange={setOn} testID="switch" />
      <Button label="Sheet" onPress={() => setOpen(true)} testID="open" />
      <Sheet open={open} onClose={() => setOpen(false)} testID="sheet">
        {texts.map((text) => (
          <Txt key={text}>{text}</Txt>
        ))}
      </Sheet>
    </Screen>
  );
}

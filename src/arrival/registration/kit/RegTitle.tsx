import { View } from 'react-native';

import { Txt } from '@/ui/Txt';

interface RegTitleProps {
  title: string;
  sub?: string;
  size?: number;
}

export function RegTitle({ title, sub, size = 26 }: RegTitleProps) {
  return (
    <View style={{ gap: 4 }}>
      <Txt size={size} lh={size * 1.5} weight={900} accessibilityRole="header">
        {title}
      </Txt>
      {sub && <Txt color="fg2">{sub}</Txt>}
    </View>
  );
}

import { ltr } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import type { GlyphComponent } from '@/ui/Icon';
import { Pressed } from '@/ui/rows/Pressed';
import { RowText } from '@/ui/rows/RowText';
import { Txt } from '@/ui/Txt';

interface EarnRowProps {
  icon: GlyphComponent;
  title: string;
  sub: string;
  /** What it earns, with its sign. */
  plus: string;
  onPress: () => void;
  last?: boolean;
  testID?: string;
}

/** Something that earns points; leads to where it is done. */
export function EarnRow({ icon, title, sub, plus, onPress, last, testID }: EarnRowProps) {
  const { lang } = useI18n();
  return (
    <Pressed
      role="link"
      minHeight={57}
      pad={[4, 8]}
      last={last}
      onPress={onPress}
      label={listed(lang, title, sub, plus)}
      testID={testID}
    >
      <IconTile icon={icon} />
      <RowText label={title} sub={sub} />
      <Txt size={14} weight={700} tabular>
        {ltr(plus)}
      </Txt>
      <RowChevron size={16} />
    </Pressed>
  );
}

import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Card } from '@/ui/Card';
import { SafetyMark, type SafetyTone } from '@/ui/glyphs/SafetyMark';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { Icon, type GlyphComponent } from '@/ui/Icon';
import { Pressed } from '@/ui/rows/Pressed';
import { ROOMY_SUB, RowText } from '@/ui/rows/RowText';
import { SwitchRow } from '@/ui/rows/SwitchRow';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useLargeText } from '@/ui/use-large-text';

export const Intro = ({ children }: { children: ReactNode }) => <Txt color="fg2">{children}</Txt>;

export function MarkTile({ tone }: { tone: SafetyTone }) {
  return (
    <IconTile>
      <SafetyMark tone={tone} />
    </IconTile>
  );
}

interface InfoCardProps {
  tone: SafetyTone;
  text: string;
  title?: string;
  testID?: string;
}

export function InfoCard({ tone, text, title, testID }: InfoCardProps) {
  const { c } = useTheme();
  return (
    <Card
      edged
      accessible
      accessibilityLabel={title ? `${title}. ${text}` : text}
      testID={testID}
      style={[
        styles.info,
        { alignItems: tone === 'brick' ? 'center' : 'flex-start' },
        tone === 'advice' && { borderColor: c.advice },
      ]}
    >
      <SafetyMark tone={tone} width={24} />
      <View style={styles.texts}>
        {title && <Txt v="rowLabelStrong">{title}</Txt>}
        <Txt color="fg2">{text}</Txt>
      </View>
    </Card>
  );
}

const ROW_PAD = 13;
const ROW_GLYPH = 24;

export function RoomySwitchRow({ padTop = ROW_PAD, dim = false, ...row }: ComponentProps<typeof SwitchRow>) {
  return <SwitchRow {...row} dim={dim} glyph={ROW_GLYPH} padTop={padTop} padBottom={ROW_PAD} />;
}

interface RoomyLinkRowProps {
  icon: GlyphComponent;
  label: string;
  sub?: string;
  value?: string;
  onPress: () => void;
  testID?: string;
}

/** Stands among switch rows and leads to another screen. */
export function RoomyLinkRow({ icon, label, sub, value, onPress, testID }: RoomyLinkRowProps) {
  const { lang } = useI18n();
  const below = useLargeText();
  return (
    <Pressed
      minHeight={64}
      pad={[0, ROW_PAD]}
      label={listed(lang, label, value, sub)}
      onPress={onPress}
      testID={testID}
    >
      <IconTile>
        <Icon as={icon} size={ROW_GLYPH} />
      </IconTile>
      <RowText label={label} sub={sub ?? (below ? value : undefined)} subType={ROOMY_SUB} />
      {value && !below && (
        <Txt size={14} lh={22} color="fg2">
          {value}
        </Txt>
      )}
      <RowChevron />
    </Pressed>
  );
}

const styles = StyleSheet.create({
  info: { flexDirection: 'row', gap: 12, paddingVertical: 14, paddingHorizontal: 16 },
  texts: { flex: 1, gap: 4 },
});

import { Txt } from '@/ui/Txt';

/** Heads a group of rows. */
export function SectionLabel({ children }: { children: string }) {
  return (
    <Txt
      v="groupLabel"
      weight={700}
      color="fg3"
      accessibilityRole="header"
      style={{ marginTop: 4, marginHorizontal: 4 }}
    >
      {children}
    </Txt>
  );
}

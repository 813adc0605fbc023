import { Txt } from '@/ui/Txt';

export function FieldLabel({ children }: { children: string }) {
  return (
    <Txt size={14} lh={22} weight={700} color="fg2" style={{ marginTop: 6 }}>
      {children}
    </Txt>
  );
}

import { ROOMY_SUB } from '@/ui/rows/RowText';
import { Txt } from '@/ui/Txt';

/** The quiet line under a setting. */
export function Note({ children }: { children: string }) {
  return (
    <Txt {...ROOMY_SUB} color="fg3">
      {children}
    </Txt>
  );
}

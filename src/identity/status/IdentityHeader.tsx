import { PushedHeader } from '@/ui/controls/headers';

/** The way back and the mark; the title belongs to the page below. */
export function IdentityHeader({ onBack, coralDot }: { onBack: () => void; coralDot?: boolean }) {
  return <PushedHeader onBack={onBack} coralDot={coralDot} center={false} />;
}

import type { Thread } from '@/core/wire/chat';
import { firstStrong, ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { Txt } from '@/ui/Txt';

import { useLineText } from './use-line-text';

/** Below a name: what happened last. */
export function LastLine({ thread, color }: { thread: Thread; color: 'fg' | 'fg2' }) {
  const { dir } = useI18n();
  const line = useLineText(thread);
  // A browser cuts a line off where its paragraph ends, so a quoted message goes by its own words.
  const writing = (thread.line.kind === 'text' && firstStrong(line)) || dir;
  return (
    <Txt v="preview" color={color} numberOfLines={1} writing={writing}>
      {/* English quotation marks don't mirror. */}
      {writing === dir || dir === 'rtl' ? line : ltr(line)}
    </Txt>
  );
}

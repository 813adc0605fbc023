import type { Thread } from '@/core/wire/chat';
import { REACTIONS } from '@/core/wire/interest';
import { useI18n } from '@/i18n/use-i18n';

/** The last thing that happened in a conversation, in one line. */
export function useLineText({ line, peer: { firstName: name } }: Thread): string {
  const { t } = useI18n();
  switch (line.kind) {
    case 'text':
      return t('j5.line.text', { preview: line.preview.replace(/\s+/g, ' ') });
    case 'reacted': {
      const known = REACTIONS.find((reaction) => reaction === line.reaction);
      if (!known) return t('j5.line.opened', { name });
      return t('j5.line.reacted', { reaction: t(`j5.reaction.${known}`) });
    }
    case 'opened':
    case 'voice':
    case 'photo':
    case 'call':
    case 'game':
    case 'mine':
    case 'new':
      return t(`j5.line.${line.kind}`, { name });
    default:
      return '';
  }
}

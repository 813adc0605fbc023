import type { Thread } from '@/core/wire/chat';
import { REACTIONS } from '@/core/wire/interest';
import { translate, type Lang } from '@/i18n/translate';

/** The last thing that happened in a conversation, in one line. */
export function lineText({ line, peer: { firstName: name } }: Thread, lang: Lang): string {
  switch (line.kind) {
    case 'text':
      return translate(lang, 'j5.line.text', { preview: line.preview.replace(/\s+/g, ' ') });
    case 'reacted': {
      const known = REACTIONS.find((reaction) => reaction === line.reaction);
      if (!known) return translate(lang, 'j5.line.opened', { name });
      return translate(lang, 'j5.line.reacted', { reaction: translate(lang, `j5.reaction.${known}`) });
    }
    case 'opened':
    case 'voice':
    case 'photo':
    case 'call':
    case 'game':
    case 'mine':
    case 'new':
      return translate(lang, `j5.line.${line.kind}`, { name });
    default:
      return '';
  }
}

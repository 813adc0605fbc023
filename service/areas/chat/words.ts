import type { MessageFlag } from '@/core/wire/common';

export const MAX_LENGTH = 4_000;

const HARSH = /\b(idiot|stupid|shut up|hate you)\b|احمق|خفه شو|بی‌?شعور/i;
const ELSEWHERE = /(?:[\d۰-۹][\s-]?){8,}|@\w{3,}|telegram|whatsapp|instagram|تلگرام|واتساپ|اینستا/i;

export const upsets = (body: string): boolean => HARSH.test(body);

export function flagsOf(body: string): MessageFlag[] {
  return [
    ...(ELSEWHERE.test(body) ? ['off_platform' as const] : []),
    ...(upsets(body) ? ['tone' as const] : []),
  ];
}

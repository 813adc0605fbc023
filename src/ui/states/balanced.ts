/** For a centred text: lines of about the same length. */
export const balanced = {
  textBreakStrategy: 'balanced',
  style: { textWrap: 'balance' } as object,
} as const;

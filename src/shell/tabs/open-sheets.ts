import { onMemberLeft } from '@/core/member';

/** Sheets that features show when the app opens, most urgent first. */
const PRIORITY = ['birthday', 'mutual', 'interested', 'aboutNudge', 'notifications'] as const;
export type OpenSheetKey = (typeof PRIORITY)[number];

const GATHER_MS = 700;

let waiting: { key: OpenSheetKey; show: () => void }[] = [];
let showing: OpenSheetKey | null = null;
let gathering: ReturnType<typeof setTimeout> | undefined;

function gather(ms: number): void {
  if (showing || gathering !== undefined || !waiting.length) return;
  gathering = setTimeout(() => {
    gathering = undefined;
    const next = PRIORITY.map((key) => waiting.find((sheet) => sheet.key === key)).find(Boolean);
    if (!next || showing) return;
    withdraw(next.key);
    showing = next.key;
    next.show();
  }, ms);
}

const withdraw = (key: OpenSheetKey): void => {
  waiting = waiting.filter((sheet) => sheet.key !== key);
};

/** Shows a sheet when its turn comes; one at a time, none on top of another. */
export function presentOnOpen(key: OpenSheetKey, show: () => void): void {
  if (key === showing || waiting.some((sheet) => sheet.key === key)) return;
  waiting.push({ key, show });
  gather(GATHER_MS);
}

/** The owner's word that its sheet is closed, or that it need not be shown any more. */
export function sheetClosed(key: OpenSheetKey): void {
  withdraw(key);
  if (showing !== key) return;
  showing = null;
  gather(0);
}

// What waits belongs to the member who leaves.
onMemberLeft(() => {
  clearTimeout(gathering);
  gathering = undefined;
  waiting = [];
  showing = null;
});

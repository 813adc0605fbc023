import { router, useLocalSearchParams, useNavigation } from 'expo-router';

import { land } from '@/shell/navigate';

import { readFlow, type ReportFlow } from '../report-links';
import { useRelation } from '../safety-api';

/** Whom this step's address is about, and what the steps before have settled. */
export function useReportFlow(): { id: string; flow: ReportFlow } {
  const params = useLocalSearchParams<{ id: string }>();
  return { id: params.id, flow: readFlow(params) };
}

/** The same, put right by what the service knows of the person, where it can be asked. */
export function useReportedPerson() {
  const { id, flow } = useReportFlow();
  const relation = useRelation(id);
  const name = relation.data?.firstName || flow.name || '';
  const blocked = relation.data ? relation.data.blocked === true : flow.blocked;
  return { id, flow: { ...flow, name, blocked }, relation };
}

/** Takes the report's screens off the stack; with nothing beneath them, as after a link, it leads to the centre. */
export function useLeaveFlow({ depth }: ReportFlow): () => void {
  const navigation = useNavigation();
  return () => {
    // A second press finds the screen on its way out.
    if (!navigation.isFocused()) return;
    const beneath = navigation.getState()?.index ?? 0;
    if (beneath >= depth) router.dismiss(depth);
    else land('/safety');
  };
}

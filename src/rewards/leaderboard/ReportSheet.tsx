import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ApiError } from '@/core/errors';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { LeaderboardRow } from '@/core/wire/leaderboard';
import { useI18n } from '@/i18n/use-i18n';
import { RadioMark } from '@/ui/atoms/RadioMark';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { AlertTxt } from '@/ui/live';
import { useErrorCopy } from '@/ui/overlay/error-copy';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { useToast } from '@/ui/overlay/use-toast';
import { Pressed } from '@/ui/rows/Pressed';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { leaderboardApi } from './leaderboard-api';

const REASONS = ['offensive', 'impersonation', 'contact', 'other'] as const;

/** Another reason would be refused as well. */
const FINAL = ['NOT_ON_BOARD', 'NICKNAME_REPORT_LIMIT'];

export interface Reported {
  row: LeaderboardRow;
  /** Of the board on which it was pressed: another may have come behind the sheet. */
  periodKey: string;
}

interface ReportSheetProps {
  /** The sheet is open while there is something. */
  reported: Reported | null;
  onClose: () => void;
}

export function ReportSheet({ reported, onClose }: ReportSheetProps) {
  const { t } = useI18n();
  const toast = useToast();
  const copyOf = useErrorCopy();
  const { busy, run } = useSingleFlight();
  const [reason, setReason] = useState<(typeof REASONS)[number] | null>(null);
  const [failure, setFailure] = useState<string | null>(null);

  const end = () => {
    setReason(null);
    setFailure(null);
    onClose();
  };

  async function send() {
    if (!reported || !reason) return;
    const { periodKey, row } = reported;
    const report = { periodKey, place: row.place, nickname: row.nickname ?? '', reason };
    setFailure(null);
    try {
      await leaderboardApi.report(report);
      toast.show({ kind: 'success', text: t('j11b.lb.report.sent') });
      end();
    } catch (error) {
      const { text } = copyOf(error);
      if (error instanceof ApiError && FINAL.includes(error.code)) {
        toast.show({ kind: 'error', text });
        end();
      } else {
        setFailure(text);
      }
    }
    // The nickname stands on the other boards too, and without an answer it may be hidden all the same.
    void queryClient.invalidateQueries({ queryKey: keys.points.boards });
  }

  return (
    <Sheet
      open={reported !== null}
      onClose={end}
      dismissible={!busy}
      label={t('j11b.lb.report.title')}
      testID="lb-report"
    >
      <SheetTop row={20} title={t('j11b.lb.report.title')} />
      <SheetScrollView contentContainerStyle={styles.choices}>
        <View accessibilityRole="radiogroup">
          {REASONS.map((each, index) => (
            <Pressed
              key={each}
              role="radio"
              minHeight={52}
              pad={[4, 6]}
              label={t(`j11b.lb.report.${each}`)}
              checked={reason === each}
              onPress={() => !busy && setReason(each)}
              last={index === REASONS.length - 1}
              testID={`lb-report-${each}`}
            >
              <RadioMark selected={reason === each} />
              <Txt v="rowLabel" style={styles.fill}>
                {t(`j11b.lb.report.${each}`)}
              </Txt>
            </Pressed>
          ))}
        </View>
        <Txt size={12.5} lh={21} color="fg3">
          {t('j11b.lb.report.foot')}
        </Txt>
      </SheetScrollView>
      {failure && (
        <AlertTxt size={13} lh={21} testID="lb-report-error">
          {failure}
        </AlertTxt>
      )}
      <Button
        kind="ink"
        label={t('j11b.lb.report.send')}
        disabled={!reason}
        loading={busy}
        onPress={() => run(send)}
        testID="lb-report-send"
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({ choices: { gap: 12 }, fill: { flex: 1 } });

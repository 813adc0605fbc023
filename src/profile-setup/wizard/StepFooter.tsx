import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { KeyboardFollower } from '@/platform/view/keyboard';
import { Button } from '@/ui/controls/Button';
import { Footer } from '@/ui/Footer';
import { TextLink } from '@/ui/links';
import { useBottomGap } from '@/ui/Screen';
import { BarRest } from '@/ui/touch-rest';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

import { useStepNav } from './step-nav';

export interface StepLink {
  label: string;
  onPress: () => void;
  kind: keyof typeof SPACE_BELOW;
  testID?: string;
}

const USUAL_SPACE = 26;
const SPACE_BELOW = { underlined: USUAL_SPACE, secondary: USUAL_SPACE, skip: 22, why: 18 };
const ABOVE_KEYBOARD = 12;

interface StepFooterProps {
  /** Without these two there is no button, only the link. */
  label?: string;
  onPress?: () => void;
  valid?: boolean;
  busy?: boolean;
  link?: StepLink;
  noSkip?: boolean;
  /** Space below it. */
  end?: number;
  testID?: string;
}

/** A step's button and links; they ride on the keyboard. */
export function StepFooter({
  label,
  onPress,
  valid = true,
  busy = false,
  link,
  noSkip = false,
  end,
  testID = 'step-primary',
}: StepFooterProps) {
  const { t } = useI18n();
  const { skip, skipping = false } = useStepNav();
  const keyboard = useKeyboardHeight();
  const space = useBottomGap() - USUAL_SPACE + (end ?? (link ? SPACE_BELOW[link.kind] : USUAL_SPACE));
  const lift = Math.max(0, keyboard - space + ABOVE_KEYBOARD);
  const skippable = skip && !noSkip;

  return (
    // The body ends where the lifted footer begins.
    <KeyboardFollower offset={{ closed: 0, open: space - ABOVE_KEYBOARD }} style={{ marginTop: lift }}>
      <Footer style={[styles.footer, { paddingBottom: space }]}>
        {label && onPress && (
          <Button
            label={label}
            onPress={onPress}
            kind={valid ? 'coral' : 'outline'}
            notYet={!valid}
            loading={busy || (valid && skipping)}
            testID={testID}
          />
        )}
        {(link || skippable) && (
          <View style={[styles.links, link && skippable && styles.apart]}>
            {link && <TextLink {...link} disabled={busy && link.kind !== 'why'} />}
            {skippable && !busy && (
              <TextLink
                kind="skip"
                label={t('j3.skip')}
                onPress={skip}
                disabled={skipping}
                testID="step-skip"
              />
            )}
          </View>
        )}
        <BarRest shows={`${label} ${link?.label}`} />
      </Footer>
    </KeyboardFollower>
  );
}

const styles = StyleSheet.create({
  footer: { gap: 4, paddingTop: 8 },
  // Keeps its height while the skip link is away, so that the button stays under the finger.
  links: { flexDirection: 'row', justifyContent: 'center', minHeight: 38 },
  apart: { justifyContent: 'space-between' },
});

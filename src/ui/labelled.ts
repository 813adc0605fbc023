import type { AccessibilityRole } from 'react-native';

/** Makes a drawing one element for the screen reader, or none without a label. */
export function labelled(role: AccessibilityRole, label: string | null | undefined) {
  return label
    ? { accessible: true, accessibilityRole: role, accessibilityLabel: label }
    : { 'aria-hidden': true };
}

// What a member misses who has the screen read by TalkBack.
const words = (text) => text.match(/[\p{L}\p{M}\p{N}\u200c]+/gu) ?? [];

export function unheard({ views }, textOf) {
  const missed = [];
  /** Gives what is read of the view; `label` is what TalkBack reads in place of the texts around here. */
  const listen = (view, { scrolls, label }) => {
    const { name, props, children } = view;
    const { importantForAccessibility: part, accessible, focusable } = props;
    if (part === 'no-hide-descendants') return '';
    const own = part !== 'no' && [props.accessibilityLabel, props.accessibilityValue?.text].join(' ').trim();
    if (name === 'RCTText') {
      const text = textOf(view);
      const read = label ? words(label) : [];
      if (label && !words(text).every((word) => read.includes(word)))
        missed.push(`"${text}" is never read: "${label}" around it takes its place`);
      return own || text;
    }
    let inside = { scrolls, label };
    if (/ScrollView$/.test(name)) inside = { scrolls: true };
    else if (accessible || focusable || name === 'RCTModalHostView') inside = {};
    // In a scroll view a plain view with a label is read as a whole.
    else if (own && scrolls) inside = { label: own };
    const told = children.map((child) => listen(child, inside)).join('');
    const heard = own || told;
    if (focusable && part !== 'no' && !heard.trim()) missed.push(`"${props.testID ?? name}" has no name`);
    return heard;
  };
  for (const view of [...views.roots.values()].flat()) listen(view, {});
  return missed;
}

import { useState } from 'react';
import { selectNewsletterOptionsSetting } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { SwitchRow } from './SwitchRow';

/** Every chosen option's key with the value true, and nothing else. */
export type NewsletterSelection = Record<string, true>;

interface NewsletterOptionsProps {
  onChange: (selection: NewsletterSelection) => void;
  /** What the rider has chosen before. */
  preselect?: Record<string, unknown>;
  /** What it last told of, when it comes back: the switches stand as they were left. */
  selection?: NewsletterSelection;
}

/** The newsletters that the tenant offers. Tells of a selection only once the rider makes one. */
export function NewsletterOptions({ onChange, preselect = {}, selection }: NewsletterOptionsProps) {
  const offered = useSelector(selectNewsletterOptionsSetting);
  // Taken once: a late answer of the settings must not undo what the rider has switched.
  const [options, setOptions] = useState(() =>
    Object.entries(offered).map(([key, option]) => ({
      ...option,
      key,
      selected: selection
        ? selection[key] === true
        : preselect[key] === true || option.selected === true,
    })),
  );

  const change = (key: string, selected: boolean) => {
    const next = options.map((option) => (option.key === key ? { ...option, selected } : option));
    setOptions(next);
    onChange(
      Object.fromEntries(next.filter((each) => each.selected).map((each) => [each.key, true])),
    );
  };

  return options
    .filter(({ enabled }) => enabled)
    .map(({ key, label = '', selected }) => (
      <SwitchRow
        key={key}
        text={label}
        value={selected}
        onValueChange={(value) => change(key, value)}
      />
    ));
}

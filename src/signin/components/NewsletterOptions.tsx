import { useState } from 'react';
import { selectNewsletterOptionsSetting } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { SwitchRow } from './SwitchRow';

/** The chosen options' keys, each with the value true. */
export type NewsletterSelection = Record<string, true>;

interface NewsletterOptionsProps {
  onChange: (selection: NewsletterSelection) => void;
  /** The rider's earlier choice. */
  preselect?: Record<string, unknown>;
  /** What `onChange` last reported, for a form that comes back to this step. */
  selection?: NewsletterSelection;
}

/** The tenant's newsletters. Reports a selection only after a press. */
export function NewsletterOptions({ onChange, preselect = {}, selection }: NewsletterOptionsProps) {
  const offered = useSelector(selectNewsletterOptionsSetting);
  // Read only once, because settings that load later must not undo the rider's choice.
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

/*
 * Turns facets into filter blocks: chips for facets with options to select, a switch for toggles,
 * and nothing for other types. The blocks keep no selection of their own. They draw what
 * `isActive` and `active` say and report each press through `onChange`, so a press becomes visible
 * once the parent passes changed facets. The chips come from `TagCloud`, which also offers the
 * button for the options left out.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ExtendedFilterBlockCustom, LineControlToggle, PageBlock} from '@lmco/dsgn-sstm/views';
import type {Facet, FacetOption} from '@lmco/smodule-product-facets';
import {EFacetType, limitOptions} from '@lmco/smodule-product-facets';
import {memo, useCallback} from 'react';
import {TagCloud} from './tag-cloud';

/** Receives the facet's key and name, and the value that is switched on or off. */
type Change = (key: string, name: string, value?: FacetOption['value']) => void;

type BlockProps = {
  readonly facet: Facet;
  readonly onChange: Change;
  readonly disabled?: boolean;
  readonly testID?: string;
};

type SelectableProps = BlockProps & {readonly onShowMorePress: (key: string) => void};

/** Returns the options that are shown at first, including all selected ones. */
const getFirstOptions = (options: readonly FacetOption[]): readonly FacetOption[] => {
  // An empty result counts as "no limit", so the full list is shown instead of an empty block.
  const first = limitOptions(options);
  // Filtering the full list keeps its order. With options A to E, a limit that yields A and B, and
  // D active, the result is A, B, D. `includes` compares by identity, so `limitOptions` has to
  // return the same objects, not copies.
  return first.length === 0 ? options : options.filter(option => option.active || first.includes(option));
};

/**
 * `memo` compares props shallowly, so a block skips rendering only if its facet object and both
 * callbacks are the same as before.
 */
export const SelectableFilterBlock = memo((props: SelectableProps) => {
  const {facet, onChange, onShowMorePress, disabled = false, testID} = props;
  const {key, name, options, isActive} = facet;
  const first = getFirstOptions(options);
  // The count covers just the hidden options: 5 options with 3 shown give 2. At 0, `TagCloud`
  // leaves the button out. `disabled` blocks the chips and that button alike.
  return (
    <ExtendedFilterBlockCustom title={name} isActive={isActive} testID={testID}>
      <TagCloud
        tags={first}
        onSelect={({value}) => onChange(key, name, value)}
        moreTagsCount={options.length - first.length}
        onShowMorePress={() => onShowMorePress(key)}
        disabledOnSelect={disabled}
        disabledOnShowMore={disabled}
      />
    </ExtendedFilterBlockCustom>
  );
});

export const ToggleFilterBlockComponent = ({facet, onChange, disabled = false, testID}: BlockProps) => {
  const {key, name, options, isActive = false} = facet;
  const {styles, theme} = useStyles(stylesheet);
  // Sends the value of the first option whether the switch goes on or off, and ignores what the
  // control passes. The receiver has to derive the direction from its own state. Without options
  // the value is `undefined`.
  const change = useCallback(() => onChange(key, name, options[0]?.value), [onChange, key, name, options]);
  return (
    <PageBlock style={styles.toggle}>
      <LineControlToggle
        size="l"
        componentStyle="banner"
        backgroundColor={theme.colors.surface.surfacePrimary}
        icon={{name: 'offerDiscountStar24', size: 'l'}}
        title={{text: name, style: 'semibold'}}
        isChecked={isActive}
        isDisabled={disabled}
        onValueChange={change}
        prefixTestID={testID}
      />
    </PageBlock>
  );
};

/**
 * Helps only while `facet` and `onChange` keep their identity between renders, which
 * `FacetFilters` preserves by passing them on unwrapped.
 */
export const ToggleFilterBlock = memo(ToggleFilterBlockComponent);

type Props = {
  readonly facets: readonly Facet[];
  readonly onChange: Change;
  readonly onShowMorePress: (key: string) => void;
  readonly disabled?: boolean;
};

/** A block for each facet, depending on its type. */
export const FacetFilters = ({facets, onChange, onShowMorePress, disabled = false}: Props) =>
  facets.map(facet => {
    switch (facet.type) {
      // Single and multiple choice look the same here. Whether a press replaces the earlier choice
      // is up to the receiver of `onChange`.
      case EFacetType.SELECT:
      case EFacetType.MULTI_SELECT:
        return (
          <SelectableFilterBlock
            key={facet.key}
            facet={facet}
            onShowMorePress={onShowMorePress}
            onChange={onChange}
            disabled={disabled}
            testID={`SelectableFilterBlock_${facet.key}`}
          />
        );
      case EFacetType.TOGGLE:
        return (
          <ToggleFilterBlock
            key={facet.key}
            facet={facet}
            onChange={onChange}
            disabled={disabled}
            testID={`ToggleFilterBlock_${facet.key}`}
          />
        );
      // A new facet type stays invisible until it gets a case above.
      default:
        return null;
    }
  });

const stylesheet = createStyleSheet(({paddings}) => ({
  // With the control's own padding, this adds up to the same padding as in other blocks.
  toggle: {paddingVertical: paddings.x4, paddingHorizontal: paddings.x2},
}));

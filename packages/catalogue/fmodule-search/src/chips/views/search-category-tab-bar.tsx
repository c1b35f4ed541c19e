import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {useCallback} from 'react';
import type {ChipsFlags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ChipsState} from '../state';
import {ChipsBar} from './chips-bar';

type WrapperProps = BoundProps<ChipsState, Msg> & {
  readonly isVisible: boolean;
  readonly testID?: string | undefined;
};

export const SearchCategoryTabBarWrapper = ({state, dispatch, isVisible, testID}: WrapperProps) => {
  const {type, chips, activeChipIndex} = state;
  const press = useCallback(
    (pressed: {readonly index: number}) => dispatch(msgs.chipsPressed(pressed)),
    [dispatch],
  );
  return isVisible && chips.length > 0 ? (
    <ChipsBar
      type={type}
      chips={chips}
      activeChipIndex={activeChipIndex}
      isSortButtonVisible={false}
      onChipsPress={press}
      onSortPress={() => dispatch(msgs.sortPressed())}
      testID={testID}
    />
  ) : null;
};

const Connected = connect(moduleDefinition, SearchCategoryTabBarWrapper);

type Props = {readonly flags: ChipsFlags; readonly isVisible: boolean; readonly testID?: string};

/** Categories of the results. The instance lives as long as this component is mounted, visible or not. */
export const SearchCategoryTabBar = (props: Props) => (
  <Connected {...props} {...useDisposeOnUnmountHandler()} />
);

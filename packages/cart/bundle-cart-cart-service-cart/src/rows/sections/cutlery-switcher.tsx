import {CutlerySwitcher} from '@lmco/fmodule-new-cutlery/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, useMemo} from 'react';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

export const CutlerySwitcherNode = memo(
  ({node, controls, testID}: RowProps<ENodeTypes.CUTLERY_NOTIFICATION>) => {
    const {isEnabled, cutleriesAmount, isAtMaximum, isLoading} = node.data;
    const presses = useMemo(
      () => ({
        handleAddOne: () => controls.cutleryAction('addOneCutlerySet'),
        handleRemoveOne: () => controls.cutleryAction('removeOneCutlerySet'),
        handleSwitchEnabled: () => controls.cutleryAction('switchCutleryEnabled'),
      }),
      [controls],
    );
    return (
      <CutlerySwitcher
        isEnabled={isEnabled}
        cutleriesAmount={cutleriesAmount}
        isAtMaximum={isAtMaximum}
        isLoading={isLoading}
        {...presses}
        testID={combineTestID(testID, 'CartCutleryView')}
      />
    );
  },
);

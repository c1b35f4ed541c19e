import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {Tooltip} from '@lmco/dsgn-sstm/views';
import {useDisposeModuleOnUnmountEffect} from '@lmco/utils-views/views';
import type {PropsWithChildren} from 'react';
import {useCallback, useEffect, useRef} from 'react';
import type {Msg, State} from './module';
import {dismissTooltip, moduleDefinition, tryToShowTooltip} from './module';
import type {EProductCustomInputTooltipPlace} from './place';
import {t} from './texts';

type UiProps = PropsWithChildren<{
  readonly isReadyToShow: boolean;
  readonly isTooltipVisible: boolean;
  readonly onDismiss: () => void;
}>;

export const ProductCustomInputTooltipUi = (props: UiProps) => {
  const {isReadyToShow, isTooltipVisible, onDismiss, children} = props;
  return (
    <Tooltip
      text={t('labels.tooltipOnboardingText')}
      isShow={isReadyToShow && isTooltipVisible}
      withClose
      // The name and the price of the new product are above the counter.
      position="bottom"
      onClose={onDismiss}
    >
      {children}
    </Tooltip>
  );
};

type OwnProps = PropsWithChildren<{readonly isReadyToShow: boolean}>;

const ConnectedTooltip = connect(
  moduleDefinition,
  ({state, dispatch, isReadyToShow, children}: OwnProps & BoundProps<State, Msg>) => {
    const wasReady = useRef(false);
    useEffect(() => {
      if (isReadyToShow && !wasReady.current) dispatch(tryToShowTooltip);
      wasReady.current = isReadyToShow;
    }, [isReadyToShow, dispatch]);
    const dismiss = useCallback(() => dispatch(dismissTooltip), [dispatch]);
    return (
      <ProductCustomInputTooltipUi
        isReadyToShow={isReadyToShow}
        isTooltipVisible={state.isTooltipVisible}
        onDismiss={dismiss}
      >
        {children}
      </ProductCustomInputTooltipUi>
    );
  },
);

type Props = OwnProps & {readonly place: EProductCustomInputTooltipPlace};

/** Shows a tooltip once in each place, which says that the amount inside can be typed. */
export const ProductCustomInputTooltip = ({place, ...props}: Props) => {
  const {addOnDisposeCallback} = useDisposeModuleOnUnmountEffect();
  return <ConnectedTooltip flags={{place}} addOnDisposeCallback={addOnDisposeCallback} {...props} />;
};

import {useDispatch} from '@lmco/core-runtime/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {ComboOptionsFlags} from '../../ids';
import {ComboModal} from '../../shared/views/combo-modal';
import {ErrorScreen} from '../../shared/views/error-screen';
import {PriceButton} from '../../shared/views/price-button';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ViewState} from '../state';
import {selectViewState} from '../state';
import {t} from '../texts';
import {DishOptions, DishOptionsSkeleton} from './dish-options';
import {useScrollToMissing} from './use-scroll-to-missing';

export {t} from '../texts';

type Props = BoundScreenProps<ViewState, Msg, {readonly flags?: ComboOptionsFlags} | undefined>;

export const ComboOptionsScreen = ({state, dispatch, route}: Props) => {
  const handle = useDispatch(dispatch);
  const {isLoading, hasError, items, totalPrice, priceButtonText, missingChoiceRequests} = state;
  const {scroll, savePosition} = useScrollToMissing(state);
  const close = handle(msgs.backPress());
  if (hasError)
    return <ErrorScreen onReload={handle(msgs.reload())} onClose={close} testID="ComboOptionsError" />;
  return (
    <ComboModal
      title={t(route.params?.flags?.returnTo ? 'dishTitle' : 'title')}
      onClose={close}
      testID="ComboOptionsScreen"
      scrollRef={scroll}
      footer={
        <PriceButton
          isLoading={isLoading}
          title={priceButtonText}
          price={totalPrice}
          onPress={handle(msgs.addToCart())}
          prefixTestID="ComboOptions"
        />
      }
    >
      {isLoading ? <DishOptionsSkeleton /> : null}
      {items.map(item => (
        <DishOptions
          key={item.id}
          item={item}
          shouldHighlightMissing={missingChoiceRequests > 0}
          dispatch={dispatch}
          onPositionMeasured={savePosition}
        />
      ))}
    </ComboModal>
  );
};

export const ComboOptionsScreenConnected = connectToRoute(
  moduleDefinition,
  ComboOptionsScreen,
  selectViewState,
);

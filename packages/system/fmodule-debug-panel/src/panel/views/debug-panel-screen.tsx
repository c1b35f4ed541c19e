import {useModel} from '@lmco/core-models/views';
import {BOTTOM_SHEET_HEADER_HEIGHT, createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {BackdropProps} from '@lmco/dsgn-sstm/views';
import {BottomSheet} from '@lmco/dsgn-sstm/views';
import {useDependencies} from '@lmco/utils-views/views';
import {useCallback, useEffect} from 'react';
import {View} from 'react-native';
import {t} from '../../texts';
import {getTools} from '../../tools-slot';
import {ProdContent} from '../../user-info/views/prod-content';
import {
  closePanel,
  copyField,
  debugScreenConnected,
  dismissPanel,
  EDebugPanelState,
  isProductionMode,
} from '../model';
import {useDebugPanelModule} from '../module';
import {DebugPanelBackdrop} from './backdrop';
import {PanelContexts} from './panel-contexts';
import {usePrepareSnapPoints} from './use-prepare-snap-points';

export const DebugPanelScreen = () => {
  const panel = useDebugPanelModule();
  const {state, dispatch} = useModel(panel.Models.DebugPanel.create);
  const service = useDependencies().get('debugPanelModule')?.Services.DebugPanelService;
  useEffect(() => {
    if (service) dispatch(debugScreenConnected(service.getMode()));
  }, [service, dispatch]);

  const close = useCallback(() => dispatch(closePanel()), [dispatch]);
  const Backdrop = useCallback(
    (props: BackdropProps) => <DebugPanelBackdrop {...props} onPress={close} />,
    [close],
  );
  const [snapPoint = 0] = usePrepareSnapPoints(state);
  const {styles} = useStyles(stylesheet);
  const PanelContent = getTools()?.PanelContent;
  const isForCustomers = isProductionMode(state);
  return (
    <BottomSheet
      isVisible={state.type === EDebugPanelState.Open}
      onCloseCallback={() => dispatch(dismissPanel())}
      backdropComponent={Backdrop}
      title={isForCustomers ? t('supportTitle') : undefined}
      testID="DebugPanel"
    >
      <PanelContexts panel={panel}>
        <View style={[styles.content, styles.height(snapPoint)]}>
          {PanelContent && !isForCustomers ? (
            <PanelContent state={state} dispatch={dispatch} />
          ) : (
            <ProdContent onCopy={field => dispatch(copyField(field))} />
          )}
        </View>
      </PanelContexts>
    </BottomSheet>
  );
};

const stylesheet = createStyleSheet(({paddings}, {screen}) => ({
  content: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  height: (snapPoint: number | `${number}%`) => ({
    minHeight:
      (typeof snapPoint === 'number' ? snapPoint : (screen.height * Number.parseFloat(snapPoint)) / 100) -
      BOTTOM_SHEET_HEADER_HEIGHT,
  }),
}));

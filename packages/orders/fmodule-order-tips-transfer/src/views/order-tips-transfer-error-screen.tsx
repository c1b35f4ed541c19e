import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

type ContentProps = {readonly onClose: () => void};

export const TransferError = ({onClose}: ContentProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID="TipsError">
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('errorTitle')}
        description={t('errorCaption')}
        buttonText={t('errorButtonTitle')}
        isLoading={false}
        onPress={onClose}
      />
    </View>
  );
};

const ErrorScreen = ({dispatch}: Pick<BoundScreenProps<State, Msg>, 'dispatch'>) => (
  <TransferError onClose={() => dispatch(msgs.navigateToOrders())} />
);

export const OrderTipsTransferErrorScreen = connectToRoute(moduleDefinition, ErrorScreen);

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  screen: {
    flex: 1,
    paddingTop: insets.top,
    paddingBottom: insets.bottom,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));

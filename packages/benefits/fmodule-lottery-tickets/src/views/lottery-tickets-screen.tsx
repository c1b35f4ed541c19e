import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Loader, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useMemo} from 'react';
import {View} from 'react-native';
import type {LOTTERY_TICKETS_SCREEN} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {TicketsList as Selection} from '../state';
import {ticketsListSelector} from '../state';
import {t} from '../texts';
import {TicketsErrorScreen} from './tickets-error-screen';
import {TicketsList} from './tickets-list';

export {t} from '../texts';

const TicketsScreen = ({state, dispatch}: BoundProps<Selection, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const {tickets, isLoading, isError} = state;
  const renderBody = () => {
    if (isLoading)
      return (
        <View style={styles.loader}>
          <Loader size="m" />
        </View>
      );
    return isError ? (
      <TicketsErrorScreen onReload={() => dispatch(msgs.reload())} />
    ) : (
      <TicketsList tickets={tickets} />
    );
  };
  return (
    <ScreenWithHeader
      title={t('title')}
      onClose={() => dispatch(msgs.goBack())}
      leaveLabel={t('accessibility.backBtn')}
      testID="LotteryTicketsScreen"
    >
      {renderBody()}
    </ScreenWithHeader>
  );
};

const ConnectedTickets = connect(moduleDefinition, TicketsScreen, ticketsListSelector);

/** The instance ends when the screen closes. */
export const LotteryTicketsScreen = ({
  route: {
    params: {lineItemUuid},
  },
}: ScreenProps<ScreenParams<typeof LOTTERY_TICKETS_SCREEN>>) => {
  const flags = useMemo(() => ({lineItemUuid}), [lineItemUuid]);
  return <ConnectedTickets flags={flags} {...useDisposeOnUnmountHandler()} />;
};

const stylesheet = createStyleSheet({
  loader: {flex: 1, alignItems: 'center', justifyContent: 'center'},
});

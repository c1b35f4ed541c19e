import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {FlatList, View} from 'react-native';
import type {Ticket} from '../server';

const keyOf = ({uuid}: Ticket): string => uuid;

const TicketSeparator = () => {
  const {styles} = useStyles(stylesheet);
  return <View style={styles.gap} />;
};

const Footer = () => {
  const {styles} = useStyles(stylesheet);
  return <View style={styles.footer} />;
};

export const TicketsList = ({tickets}: {readonly tickets: readonly Ticket[]}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <FlatList
      data={tickets}
      keyExtractor={keyOf}
      renderItem={({item}) => (
        <View style={styles.ticket} testID="LotteryTicket">
          <Typography.BodyL style={styles.text}>{item.description}</Typography.BodyL>
        </View>
      )}
      ItemSeparatorComponent={TicketSeparator}
      ListFooterComponent={Footer}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      contentContainerStyle={styles.content}
    />
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  list: {flex: 1},
  content: {padding: paddings.x4, paddingBottom: insets.bottom},
  ticket: {
    padding: paddings.x10,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  text: {textAlign: 'center', color: colors.text.textPrimary},
  gap: {height: paddings.x4},
  footer: {height: insets.bottom},
}));

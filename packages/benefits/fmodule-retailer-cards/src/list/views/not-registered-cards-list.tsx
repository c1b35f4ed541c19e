import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {useState} from 'react';
import {View} from 'react-native';
import {t} from '../../texts';
import type {RetailerCard} from '../server';

const BULLET = '•';

const Benefit = ({body}: {readonly body: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.benefit}>
      <Typography.BodyM>{BULLET}</Typography.BodyM>
      <Typography.BodyM style={styles.fill}>{body}</Typography.BodyM>
    </View>
  );
};

type ItemProps = {
  readonly card: RetailerCard;
  readonly isOpen: boolean;
  readonly onToggle: () => void;
  readonly onAddCardPress: (card: RetailerCard) => void;
};

const NotRegisteredCardsListItem = ({card, isOpen, onToggle, onAddCardPress}: ItemProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View>
      <PressArea role="button" aria-expanded={isOpen} drawnHeight={56} onPress={onToggle} style={styles.head}>
        <ZivavoVavImage source={{uri: card.image}} style={styles.emblem} />
        <Typography.BodyLBold style={styles.fill}>{card.title}</Typography.BodyLBold>
        <View style={[styles.chevron, isOpen && styles.turned]}>
          <Icon name={IconNames.chevronsChevronDown16} color={theme.colors.text.textTertiary} />
        </View>
      </PressArea>
      {isOpen && (
        <View style={styles.body}>
          {card.benefits.map(benefit => (
            <Benefit key={benefit} body={benefit} />
          ))}
          <ButtonDefault
            size="m"
            buttonStyle="secondary"
            title={t('add')}
            prefixTestID="AddCard"
            onPress={() => onAddCardPress(card)}
          />
        </View>
      )}
    </View>
  );
};

type ListProps = {
  readonly data: readonly RetailerCard[];
  readonly onAddCardPress: (card: RetailerCard) => void;
};

/** At most one programme is expanded, with the benefits of its card. */
export const NotRegisteredCardsList = ({data, onAddCardPress}: ListProps) => {
  const [open, setOpen] = useState<string>();
  return data.map(card => (
    <NotRegisteredCardsListItem
      key={card.loyaltySlug}
      card={card}
      isOpen={card.loyaltySlug === open}
      onToggle={() => setOpen(card.loyaltySlug === open ? undefined : card.loyaltySlug)}
      onAddCardPress={onAddCardPress}
    />
  ));
};

const stylesheet = createStyleSheet(({components, paddings, roundings}) => ({
  head: {...components.rowAI, gap: paddings.x6, minHeight: 56},
  emblem: {width: 40, height: 40, borderRadius: roundings.x6},
  fill: {flex: 1},
  chevron: {width: 44, alignItems: 'center'},
  turned: {transform: [{rotate: '180deg'}]},
  body: {gap: paddings.x4, paddingBottom: paddings.x8},
  benefit: {...components.row, gap: paddings.x4},
}));

import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  Icon,
  LabeledValue,
  PageBlock,
  PressArea,
  Rectangle,
  RedesignCostRow,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {makePhoneForDisplay} from '@lmco/smodule-user-info';
import {memo} from 'react';
import {View} from 'react-native';
import {tPage} from '../texts';
import type {PageTexts} from './types';

type PointProps = {
  readonly title: string;
  readonly address: string;
  readonly door: string;
  readonly name: string;
  readonly phone: string;
  readonly comment: string | null | undefined;
  readonly texts: PageTexts;
  readonly testID: string;
};

/** Address and contact of the sender or the receiver. */
export const PointBlock = memo((props: PointProps) => {
  const {title, address, door, name, phone, comment, texts, testID} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock title={title} testID={testID}>
      <View style={styles.point}>
        <View accessible aria-label={`${texts.address} ${address} ${door}`}>
          <Typography.BodyM>{address}</Typography.BodyM>
          {door ? <Typography.BodyM style={styles.door}>{door}</Typography.BodyM> : null}
        </View>
        {phone || name ? (
          <LabeledValue
            icon={IconNames.profilePerson24}
            label={phone && name ? name : phone ? texts.phone : texts.name}
            value={phone ? makePhoneForDisplay(phone) : name}
          />
        ) : null}
        {comment ? (
          <LabeledValue icon={IconNames.profileChat24} label={texts.comment.trim()} value={comment} />
        ) : null}
      </View>
    </PageBlock>
  );
});

type TitleProps = {
  readonly title: string;
  readonly claimNumber: string;
  readonly onClaimNumberPress: () => void;
};

/** A press copies the claim number, because support asks for it. */
export const ClaimTitle = memo(({title, claimNumber, onClaimNumberPress}: TitleProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.title}>
      <Typography.H4Bold accessibilityRole="header" aria-level={2}>
        {title}
      </Typography.H4Bold>
      {claimNumber ? (
        <PressArea
          onPress={onClaimNumberPress}
          drawnHeight={24}
          accessibilityLabel={tPage('a11y.copyNumber', {number: claimNumber})}
          style={styles.number}
          testID="ClaimNumber"
        >
          <Typography.BodyM style={styles.door}>{claimNumber}</Typography.BodyM>
          <Icon name={IconNames.generalCopy16} size={16} color={theme.colors.text.textTertiary} />
        </PressArea>
      ) : (
        <Skeleton padding={0}>
          <Rectangle width={157} height={22} borderRadius={8} />
        </Skeleton>
      )}
    </View>
  );
});

type CostProps = {
  readonly isLoading: boolean;
  readonly deliveryCost: number;
  readonly texts: PageTexts;
};

export const DeliveryCostRow = memo(({isLoading, deliveryCost, texts}: CostProps) => {
  const {styles} = useStyles(stylesheet);
  if (!isLoading)
    return (
      <RedesignCostRow
        title={texts.deliveryCost}
        value={deliveryCost === 0 ? '' : texts.formatPrice(deliveryCost)}
        valueTestId="ClaimCost"
      />
    );
  return (
    <View style={styles.title}>
      <Typography.BodyM>{texts.deliveryCost}</Typography.BodyM>
      <Skeleton padding={0}>
        <Rectangle width={51} height={22} borderRadius={8} />
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  point: {gap: paddings.x4},
  door: {color: colors.text.textTertiary},
  title: {...components.rowAISB, gap: paddings.x6},
  number: {...components.rowAI, gap: paddings.x2},
}));

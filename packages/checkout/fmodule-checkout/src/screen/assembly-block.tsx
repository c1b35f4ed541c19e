import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ReplacementButton} from '@lmco/fmodule-replacement-policies/views';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCurrentShipments, hasRTEShipment} from '@lmco/smodule-current-order';
import {ScrollToFieldAnchor} from '@lmco/smodule-form/views';
import {View} from 'react-native';
import type {Msg} from '../checkout/messages';
import {t} from '../checkout/texts';
import {CommentsForAssemblerInput} from './comment-inputs';
import {makeInputField} from './input-field';

/** One comment for each store. An order has two stores at most. */
const COMMENT_FIELDS = ['assemblerComment1', 'assemblerComment2'] as const;

type Props = {
  readonly order: CurrentOrder | undefined;
  readonly formInstanceId: string;
  readonly dispatch: (msg: Msg) => void;
  readonly testID: string;
};

/** The replacement policy and the comments for the people who pick the goods. */
export const AssemblyBlock = ({order, formInstanceId, dispatch, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const shipments = getCurrentShipments(order);
  const label = t(hasRTEShipment(order) ? 'fields.comment.restaurantLabel' : 'fields.comment.assemblerLabel');
  return (
    <View style={styles.rows}>
      <ScrollToFieldAnchor path={`${formInstanceId}_replacementPolicy`}>
        <ReplacementButton
          title={t('fields.replacementPolicy.labelWithAssembly')}
          formInstanceId={formInstanceId}
          testID={testID}
        />
      </ScrollToFieldAnchor>
      {COMMENT_FIELDS.slice(0, shipments.length).map((fieldName, index) => (
        <CommentsForAssemblerInput
          key={fieldName}
          fieldName={fieldName}
          label={shipments.length > 1 ? `${label}, ${shipments[index]?.retailer.name}` : label}
          materialInputField={makeInputField(formInstanceId)}
          dispatch={dispatch}
          testID={`${testID}${index + 1}`}
        />
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({rows: {gap: paddings.x6, marginTop: paddings.x4}}));

import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {LabeledValue, PageBlock} from '@lmco/dsgn-sstm/views';
import {B2bDocuments} from '@lmco/fmodule-b2b-documents/views';
import {RepeatCertificateSMSButton} from '@lmco/smodule-certificate-sms/views';
import {useMemo} from 'react';
import {areDocumentsExpected} from '../rules';
import type {KnownOrder} from '../state';
import {t} from '../texts';

type Props = {
  readonly order: KnownOrder;
  readonly shipmentNumber: string;
  readonly hasSmsButton: boolean;
  /**
   * When the order was loaded. The documents are reloaded each time it is, because the invoice may come later
   * than the order.
   */
  readonly loadedAt: number | undefined;
};

/**
 * What only company orders have: the payer, the code by which the order is handed over, and the documents.
 */
export const CompanyOrder = ({order, shipmentNumber, hasSmsButton, loadedAt}: Props) => {
  const {styles} = useStyles(stylesheet);
  const flags = useMemo(() => ({shipmentNumber}), [shipmentNumber]);
  return (
    <>
      <PageBlock style={styles.block} testID="OrderCompany">
        <LabeledValue
          icon={IconNames.paymentBusiness24}
          label={t('payer')}
          value={order.company?.name ?? ''}
        />
        {hasSmsButton && shipmentNumber ? <RepeatCertificateSMSButton flags={flags} /> : null}
      </PageBlock>
      {order.number && areDocumentsExpected(order) ? (
        <B2bDocuments orderNumber={order.number} orderState={loadedAt} />
      ) : null}
    </>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({block: {gap: paddings.x6}}));

import {IconNames} from '@lmco/dsgn-sstm';
import {BottomSheet, LabeledValue, ModalCardContent} from '@lmco/dsgn-sstm/views';
import {memo, useState} from 'react';
import {saleTerms} from '../checkout/texts';

/** The reason why a sale is restricted: for adults only, or by prescription. */
export type SaleTermsKind = 'adult' | 'pharm';

const getTermsText = (kind: SaleTermsKind): string =>
  kind === 'pharm'
    ? saleTerms('pharm.content')
    : [saleTerms('adult.contentPart1'), saleTerms('adult.contentPart2')].join('\n\n');

/** Shows the title of the terms. A press opens their full text. */
export const SaleTerms = memo(({kind}: {readonly kind: SaleTermsKind}) => {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const title = saleTerms(`${kind}.title`);
  return (
    <>
      <LabeledValue
        icon={IconNames.notificationInfo24}
        label=""
        value={title}
        onPress={() => setOpen(true)}
      />
      <BottomSheet isVisible={isOpen} onCloseCallback={close}>
        <ModalCardContent
          title={title}
          description={getTermsText(kind)}
          buttons={[{key: 'submit', type: 'default', title: saleTerms('submit'), onPress: close}]}
        />
      </BottomSheet>
    </>
  );
});

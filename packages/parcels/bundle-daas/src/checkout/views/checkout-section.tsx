import {useSignal} from '@lmco/core-runtime/views';
import type {SectionProps} from '@lmco/dsgn-sstm/views';
import {Section} from '@lmco/dsgn-sstm/views';
import type {DaasCheckout} from '../daas-checkout';
import type {Step} from '../steps';

type Props = Partial<SectionProps> & {
  readonly model: Pick<DaasCheckout, 'sections' | 'moveToStep' | 'registerSectionOffset'>;
  readonly step: Step;
};

/** A step of the checkout. Only the active step is expanded, the others show a summary. */
export const CheckoutSection = ({model, step, ...props}: Props) => {
  const {state: sections} = useSignal(model.sections);
  const {title, titleFull, progress, isMoveEnabled} = sections[step];
  return (
    <Section
      titleSize="lb"
      testID={`ParcelSection-${step}`}
      {...props}
      title={titleFull ?? title}
      isDisabled={progress === 'inactive'}
      isFolded={progress !== 'active'}
      onUnfoldPress={isMoveEnabled ? () => model.moveToStep(step) : undefined}
      onLayout={({nativeEvent}) => model.registerSectionOffset(step, nativeEvent.layout.y)}
    />
  );
};

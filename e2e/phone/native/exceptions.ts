import type {Device} from '../device';
import type {NativeModules} from '../engine/bridge';

interface ExceptionReport {
  message: string;
  isFatal: boolean;
  stack?: {methodName: string; lineNumber: number}[];
  componentStack?: string | null;
}

const describe = ({message, isFatal, stack = [], componentStack}: ExceptionReport) =>
  [
    `${isFatal ? 'The app crashed' : 'Reported error'}: ${message}`,
    ...stack.slice(0, 12).map(({methodName, lineNumber}) => `    ${methodName}:${lineNumber}`),
    componentStack?.slice(0, 500) ?? '',
  ].join('\n');

/** The native module that receives the app's errors. */
export const createExceptions = ({reportProblem}: Device): NativeModules => ({
  ExceptionsManager: () => ({
    reportException: (report: ExceptionReport) => reportProblem(describe(report)),
  }),
});

/** React's scheduler, as far as the setup of the tests needs it. */
declare module 'scheduler' {
  export const unstable_IdlePriority: number;
  export const unstable_scheduleCallback: (priority: number, callback: () => void) => unknown;
}

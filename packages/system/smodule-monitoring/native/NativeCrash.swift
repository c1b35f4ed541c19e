import ExpoModulesCore

/// Crashes the app in native code, to test whether the crash is reported.
public class NativeCrash: Module {
  public func definition() -> ModuleDefinition {
    Name("NativeCrash")

    Function("crash") {
      fatalError("Crash for testing")
    }
  }
}

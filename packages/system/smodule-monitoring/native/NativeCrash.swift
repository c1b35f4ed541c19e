import ExpoModulesCore

/// Ends the app the way a fault in native code does, to test that such an end is reported.
public class NativeCrash: Module {
  public func definition() -> ModuleDefinition {
    Name("NativeCrash")

    Function("crash") {
      fatalError("Crash for testing")
    }
  }
}

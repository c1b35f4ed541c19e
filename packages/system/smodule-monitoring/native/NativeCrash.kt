package ru.torven.monitoring

import android.os.Handler
import android.os.Looper
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Ends the app the way a fault in native code does, to test that such an end is reported. */
class NativeCrash : Module() {
  override fun definition() = ModuleDefinition {
    Name("NativeCrash")

    // Thrown here it would come back as an error of the call.
    Function("crash") {
      Handler(Looper.getMainLooper()).post { throw IllegalStateException("Crash for testing") }
    }
  }
}

package ru.torven.monitoring

import android.os.Handler
import android.os.Looper
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Crashes the app in native code, to test whether the crash is reported. */
class NativeCrash : Module() {
  override fun definition() = ModuleDefinition {
    Name("NativeCrash")

    // An exception that is thrown here would only become an error in JavaScript.
    Function("crash") {
      Handler(Looper.getMainLooper()).post { throw IllegalStateException("Crash for testing") }
    }
  }
}

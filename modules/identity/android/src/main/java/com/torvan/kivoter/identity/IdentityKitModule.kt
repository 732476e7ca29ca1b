package com.torvan.kivoter.identity

import expo.modules.kotlin.Promise
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** The verification vendor's screens. The vendor's kit is called here once the app has an account there. */
class IdentityKitModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("IdentityKit")
    AsyncFunction("start") { _: Map<String, Any?>, promise: Promise ->
      promise.reject("missing", "Identity verification is not part of this build", null)
    }
  }
}

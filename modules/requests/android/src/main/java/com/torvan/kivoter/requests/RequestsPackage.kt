package com.torvan.kivoter.requests

import android.app.Application
import android.content.Context
import com.facebook.react.modules.network.OkHttpClientProvider
import com.facebook.react.modules.network.ReactCookieJarContainer
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import okhttp3.Dispatcher

/** Whatever the app's own code asks for, and its pictures, goes out through clients that are made here. */
class RequestsPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context) = listOf(
    object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) {
        // One cache for all: two in one folder damage each other.
        val shared by lazy { OkHttpClientProvider.createClientBuilder(application).careful().build() }
        OkHttpClientProvider.setOkHttpClientFactory {
          // A queue for each, or pictures would keep the rider's own requests waiting.
          shared.newBuilder().dispatcher(Dispatcher()).cookieJar(ReactCookieJarContainer()).build()
        }
      }
    }
  )
}

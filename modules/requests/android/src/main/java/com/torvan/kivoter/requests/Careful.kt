package com.torvan.kivoter.requests

import java.io.IOException
import java.net.InetAddress
import java.net.ProtocolException
import java.util.concurrent.TimeUnit
import okhttp3.ConnectionPool
import okhttp3.Dns
import okhttp3.Interceptor
import okhttp3.OkHttpClient
import okhttp3.Response
import okhttp3.internal.http2.ConnectionShutdownException
import okhttp3.internal.http2.ErrorCode
import okhttp3.internal.http2.StreamResetException

/**
 * The library repeats a request by itself when the line breaks before the answer. The service may have done the work by then,
 * and a rider would pay twice. So what changes something goes out once, and the app finds out what became of it.
 */
internal fun OkHttpClient.Builder.careful(names: Dns = Dns.SYSTEM): OkHttpClient.Builder =
  // Half-broken IPv6, or one dead computer of several, must leave time for the next address.
  connectTimeout(4, TimeUnit.SECONDS)
    .dns(InTurn(names))
    // Services close idle lines after 5 s and more, and what goes out on a closed one is lost.
    .connectionPool(ConnectionPool(5, 4, TimeUnit.SECONDS))
    .addNetworkInterceptor(Once)
    .addNetworkInterceptor(PicturesUnkept)

/** Stands below the library's own repeating, and sees each try by itself. */
private object Once : Interceptor {
  private val asking = setOf("GET", "HEAD")

  override fun intercept(chain: Interceptor.Chain): Response {
    val request = chain.request()
    try {
      return chain.proceed(request)
    } catch (broken: IOException) {
      if (request.method in asking || isUntouched(broken)) throw broken
      // The one kind of error after which the library gives up.
      throw ProtocolException(broken.message).apply { initCause(broken) }
    }
  }

  /** The service has said that it did not look at the request. */
  private fun isUntouched(broken: IOException) =
    broken is ConnectionShutdownException ||
      (broken is StreamResetException && broken.errorCode == ErrorCode.REFUSED_STREAM)
}

/** Pictures have a store of their own, and would push everything else out of this one. */
private object PicturesUnkept : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val answer = chain.proceed(chain.request())
    val isPicture = answer.header("Content-Type")?.startsWith("image/") == true
    return if (isPicture) answer.newBuilder().header("Cache-Control", "no-store").build() else answer
  }
}

/** IPv6 and IPv4 in turn, and then all of them again: on a bad network the first try may just have been too slow. */
private class InTurn(private val names: Dns) : Dns {
  override fun lookup(hostname: String): List<InetAddress> {
    val all = names.lookup(hostname)
    val (ones, others) = all.partition { it.javaClass == all.first().javaClass }
    val mixed = all.indices.flatMap { listOfNotNull(ones.getOrNull(it), others.getOrNull(it)) }
    return mixed + mixed
  }
}
